import { isOn, type PhonePart, soon, tell } from '../phone';

const PROGRESS = [0, 0.5, 1];

let served = '';

/** A page can't be a server: the local run has the stand-in's games answer in the place of the phone's own. */
export default {
  on: ['iOS'],
  plugins: () => ({
    onDemandResources: {
      getPath: (tag, answer, failure) =>
        soon(() => {
          if (tag === 'UNKNOWN_GAME' || isOn('noGamePackages')) return failure('INVALID_PATH');
          tell(`The package ${tag} is downloaded`);
          for (const step of [...PROGRESS, `/packages/${tag}`]) answer(step);
        }),
    },
    webServer: {
      getUrl: (answer) => soon(() => answer(served)),
      start(folder, { port }, answer) {
        served = `http://localhost:${port}/`;
        tell(`The phone serves ${folder}`);
        soon(() => answer(served));
      },
      stop(answer) {
        served = '';
        tell('The phone serves nothing');
        soon(answer);
      },
    },
  }),
  switches: { noGamePackages: "The games' packages can't be downloaded (iOS)" },
} satisfies PhonePart;
