import { MobileConfig } from 'site/config/MobileConfig';
import type { Elements } from 'site/core/framework';
import { wantsNoMotion } from 'site/core/utils/common/platform';
import { Carousel } from 'site/core/widgets/Carousel';
import { createPlayer, type VideoPlayer } from './utils/videoLibrary';

/** In milliseconds. */
const SLIDE_TIME = 5000;

/** Moves the banners on by themselves until the player chooses one, and holds still for as long as a video plays. */
export class BannerShow {
  private readonly carousel: Carousel;
  private player: VideoPlayer | undefined;
  private timer: ReturnType<typeof setTimeout> | undefined;
  private isOver = false;
  private isAdvancing = false;
  private isChosen = false;

  constructor(
    private readonly place: Elements,
    videoId: string | undefined,
  ) {
    this.carousel = new Carousel(place, { loop: true, align: 'center', dots: place.find('[index]').length > 1 });
    this.carousel.slides.on('select', () => {
      // The keyboard's focus brings a banner into sight without choosing it.
      this.isChosen ||= !this.isAdvancing && !place.find(':focus-visible').length;
      this.checkAndPlay();
    });
    // Also the dot of the banner in sight, which changes nothing.
    place.next().on('click', () => {
      this.isChosen = true;
    });
    this.checkAndPlay();
    const screen = place.find('[data-qz-selector=player]').last()[0];
    if (screen && videoId && MobileConfig.youtubeIFrameAPI) void this.addVideo(screen, videoId);
  }

  /** Plays the video where it is the slide in sight; otherwise the next slide comes in its time. */
  checkAndPlay() {
    if (this.isOver) return;
    clearTimeout(this.timer);
    const { slides } = this.carousel;
    const isStill = wantsNoMotion();
    if (this.player && !isStill && slides.slideNodes()[slides.selectedScrollSnap()]?.querySelector('iframe')) {
      this.player.mute();
      this.player.playVideo();
      return;
    }
    this.player?.stopVideo();
    if (!isStill && !this.isChosen) this.timer = setTimeout(() => this.advance(), SLIDE_TIME);
  }

  pauseVideo() {
    this.player?.pauseVideo();
  }

  destroy() {
    this.isOver = true;
    clearTimeout(this.timer);
    this.player?.destroy();
    this.carousel.destroy();
  }

  /** Not from under somebody who goes through the banners with the keyboard. */
  private advance() {
    if (this.isChosen) return;
    this.isAdvancing = true;
    if (!this.place.parent().find(':focus-visible').length) this.carousel.slides.scrollNext();
    this.isAdvancing = false;
    this.checkAndPlay();
  }

  private async addVideo(screen: HTMLElement, videoId: string) {
    try {
      this.player = await createPlayer(screen, videoId, () => this.advance());
      if (this.isOver) this.player.destroy();
      this.checkAndPlay();
    } catch (error) {
      console.warn('[adBannersWidget] no video', error);
    }
  }
}
