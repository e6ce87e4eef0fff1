import { MobileConfig } from 'site/config/MobileConfig';
import type { Elements } from 'site/core/framework';
import SocialSharingLinkTmpl from 'site/core/templates/SocialSharingLinkTmpl.html';
import { isIOSPlatform } from 'site/core/utils/common/platform';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { openShareSheet } from 'site/core/utils/plugins/shareSheet';
import type { CommonBaseView } from 'site/core/views/CommonBaseView';
import { formatPlain } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { type SharedPage, sharingContent } from './sharingContent';
import './socialSharing.css';

/** The values for the places of the page's patterns. */
export interface SharedValues {
  message?: unknown[];
  subject?: unknown[];
  image?: unknown[];
}

/** A button that hands a message, its subject and a picture to the phone's share sheet. */
export class SocialSharingWidget {
  private sharing = false;

  /**
   * Where sharing is switched on, draws a button into each element of the view that is marked "socialShareContainer".
   * `valuesOf` is asked with its place among them. Never fails: the view tells when the patterns can't be read.
   */
  static async addTo(
    view: CommonBaseView,
    page: SharedPage,
    valuesOf: (index: number) => SharedValues,
    classOverride?: string,
  ) {
    const places = view.$('[data-qz-selector=socialShareContainer]');
    if (!MobileConfig.enableSocialSharing || !places.length) return;
    const records = await sharingContent.read().catch(() => []);
    const patterns = records.find(({ gamepage }) => gamepage === page);
    // The view may have been drawn anew meanwhile, for other things to share.
    if (!view.el.contains(places[0]!)) return;
    if (!patterns) {
      if (view.el.isConnected) view.showFailure(new ErrorForPlayer(texts.generalError));
      return;
    }
    places.each((index) => {
      const values = valuesOf(index);
      const fill = (part: keyof SharedValues) => formatPlain(patterns[part] ?? '', ...(values[part] ?? []));
      new SocialSharingWidget(
        places.eq(index),
        fill('message'),
        fill('subject'),
        fill('image'),
        classOverride,
      ).render();
    });
  }

  constructor(
    private readonly $el: Elements,
    private readonly message: string,
    private readonly subject: string,
    private readonly image: string,
    private readonly classOverride = 'icon-button',
  ) {}

  render() {
    this.sharing = false;
    const icon = isIOSPlatform() ? 'share-ios' : 'share';
    this.$el.html(SocialSharingLinkTmpl({ texts, classes: this.classOverride, icon }));
    this.$el.children().on('click', () => this.share());
  }

  /** The sheet itself tells the player how it went. */
  share(): false {
    if (this.sharing) return false;
    this.sharing = true;
    const end = () => {
      this.sharing = false;
    };
    openShareSheet({ message: this.message, subject: this.subject, files: [this.image] }).then(end, end);
    return false;
  }
}
