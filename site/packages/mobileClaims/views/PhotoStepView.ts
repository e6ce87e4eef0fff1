/*
 * Draws a frame for each photo a step wants and fills it from the source the player picks. A tap
 * opens a popup; its action starts `takePicture`, which stores the result in the claim under the
 * frame's label and has everything drawn again. The frames take their photos from
 * MobileClaimsManager at each drawing, so the same photo can appear on its own step and on the
 * review.
 */
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import type { DomEvent, EventCallback } from 'site/core/framework';
import { mobileapp } from 'site/core/mobileapp';
import { PhotoZoom } from 'site/core/utils/common/PhotoZoom';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import type { PhotoLabel } from '../models/ClaimFields';
import PhotoFramesTmpl from '../templates/PhotoFramesTmpl.html';
import { CameraImageCapturePlugin, SOURCE_TYPES } from '../utils/CameraImageCapturePlugin';
import { MobileClaimsManager } from '../utils/MobileClaimsManager';
import type { PhotoFrame } from '../utils/photoFrames';
import { ClaimPageView } from './ClaimPageView';
import { TakePicturePopupView } from './TakePicturePopupView';

const PHOTO_SIZE = { targetWidth: 640, targetHeight: 480 };

/** A step with photos, which its content has a place marked "photos" for. It goes on once all of them are there. */
export abstract class PhotoStepView extends ClaimPageView {
  /**
   * Belongs to the frames now on the page: replaced with each drawing and destroyed with the view.
   */
  declare private zoom: PhotoZoom | undefined;

  protected abstract photoFrames(): PhotoFrame[];

  override events(): Record<string, EventCallback> {
    return { ...super.events(), 'click [data-qz-image-label]': this.getImage };
  }

  override render() {
    // Has to come first: it puts the place for the photos and the main button into the page, and
    // `drawPhotos` looks for both.
    super.render();
    this.drawPhotos();
    return this;
  }

  override onViewRemove() {
    this.zoom?.destroy();
    this.zoom = undefined;
    super.onViewRemove();
  }

  protected content() {
    return '<div class="stack" data-qz-selector="photos"></div>';
  }

  protected override header() {
    return { ...super.header(), backFunction: () => this.goBack() };
  }

  protected override cancel() {
    SiteAnalyticsManager.execute('mobile-claims_step_two_buttons', { buttonName: 'cancel' });
    return super.cancel();
  }

  private goBack() {
    // With a photo zoomed, Back only closes the zoom; the next Back leaves the step.
    if (this.zoom?.isOpen()) return this.zoom.close();
    // Both are set ahead of the redirect, so they are in place when the route changes.
    mobileapp.direction = 'right';
    mobileapp.backbutton = true;
    this.redirect(this.frame().backUrl);
  }

  private drawPhotos() {
    const frames = this.photoFrames().map((frame) => {
      const photo = MobileClaimsManager.getImageBase64(frame.label);
      // Without a photo this is falsy, and so is `debugInfo` below, which never gets to read the
      // length.
      const tellsLength = photo && CameraImageCapturePlugin.showDebugInfo();
      return { ...frame, photo, debugInfo: tellsLength && format(texts.claimSteps.photoLength, photo.length) };
    });
    const place = this.$('[data-qz-selector=photos]').html(this.compileTemplate(PhotoFramesTmpl, { frames }));
    // The old zoom was made for elements that the new markup has just replaced, so it goes before
    // another is made.
    this.zoom?.destroy();
    this.zoom = new PhotoZoom(place, { infoText: texts.claimSteps.tapToZoom });
    // With two frames and one photo the button is disabled; the second photo enables it. Unlike
    // the grey button of the form pages, it takes no tap while disabled.
    this.$('#confirm').prop('disabled', !frames.every(({ photo }) => photo));
  }

  private getImage({ currentTarget }: DomEvent) {
    const label = currentTarget.dataset.qzImageLabel as PhotoLabel;
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: TakePicturePopupView,
      data: { label: texts.SelectPrompt[label] },
      actionCallback: (action: keyof typeof SOURCE_TYPES) => this.takePicture(label, SOURCE_TYPES[action]),
    });
  }

  private async takePicture(imageLabel: PhotoLabel, sourceType: number) {
    // Kept to be compared by identity after the wait: a different object means that the photo was
    // taken for a claim that is gone.
    const claim = MobileClaimsManager.getClaimsModel();
    try {
      const photo = await CameraImageCapturePlugin.getPicture({ sourceType, ...PHOTO_SIZE }, { imageLabel });
      // The session may have ended while the camera was open, and the claim with it.
      if (claim !== MobileClaimsManager.getClaimsModel()) return;
      MobileClaimsManager.setImageBase64(imageLabel, photo);
    } catch (error) {
      // A camera doesn't say whether it failed or the player gave up.
      if (error instanceof ErrorForPlayer) this.showFailure(error);
      else console.warn('[claims] no photo', error);
      // The frames stay as they were, with any earlier photo still in the claim.
      return;
    }
    // The photo is already stored by now, so a player who has left the page loses only this
    // redrawing.
    if (!this.el.isConnected) return;
    this.drawPhotos();
    // Drawing again removed the button that was tapped, so the focus goes to the one in its place.
    this.$(`[data-qz-selector=getImageButton-${imageLabel}]`).trigger('focus');
  }
}
