// `npm run build`: the folder `dist`, for any static host or a phone's web view.
import { installPackages } from './setup.mjs';

installPackages();
const { build } = await import('vite');
await build();
