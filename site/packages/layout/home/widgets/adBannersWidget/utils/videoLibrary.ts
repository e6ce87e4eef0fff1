/*
 * Loads the video service's script on first need and builds players with it. Calls share one
 * loading promise, so the script is added once, and each gets its player only when that player
 * reports itself ready.
 */
import { MobileConfig } from 'site/config/MobileConfig';

export type VideoPlayer = Record<'mute' | 'playVideo' | 'pauseVideo' | 'stopVideo' | 'destroy', () => void>;

/** The video service's script, as far as the banners use it. */
interface VideoLibrary {
  ready(run: () => void): void;
  Player: new (place: HTMLElement, options: object) => VideoPlayer;
  PlayerState: { ENDED: number };
}

declare global {
  interface Window {
    YT?: VideoLibrary;
  }
}

let loading: Promise<VideoLibrary> | undefined;

/** Resolves once the video can be played in place of the element. */
export async function createPlayer(place: HTMLElement, videoId: string, ended: () => void): Promise<VideoPlayer> {
  loading ??= load();
  const { Player, PlayerState } = await loading;
  return new Promise((resolve) => {
    const player = new Player(place, {
      height: 122,
      width: '100%',
      videoId,
      playerVars: { playsinline: 1, controls: 0 },
      events: {
        onReady: () => resolve(player),
        onStateChange: ({ data }: { data: number }) => data === PlayerState.ENDED && ended(),
      },
    });
  });
}

const load = () =>
  new Promise<VideoLibrary>((resolve, reject) => {
    const script = Object.assign(document.createElement('script'), { src: MobileConfig.youtubeIFrameAPI });
    // The script having run is not enough: the library calls back through ready when its Player
    // can be used.
    script.onload = () => window.YT?.ready(() => resolve(window.YT as VideoLibrary));
    script.onerror = () => {
      // Forgets the failed attempt, so that the next createPlayer adds the script anew instead of
      // getting the same rejection.
      loading = undefined;
      script.remove();
      reject(new Error('The video library was not loaded'));
    };
    document.head.append(script);
  });
