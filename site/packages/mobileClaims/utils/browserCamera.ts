import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import type { PhotoSettings } from 'site/core/utils/plugins/types/camera';
import { texts } from 'site/nls/i18n';

/** What the camera's plug-in does, with the browser's own input for files and photos. */
export async function photoFromFile(settings: PhotoSettings, withCamera: boolean): Promise<string> {
  const address = URL.createObjectURL(await chooseFile(withCamera));
  try {
    return await toJpeg(address, settings);
  } catch {
    throw new ErrorForPlayer(texts.claimSteps.unreadablePhoto);
  } finally {
    URL.revokeObjectURL(address);
  }
}

/** The picture at the address, fitted into the target size, as base64 text. */
export async function toJpeg(address: string, { targetWidth, targetHeight, quality }: PhotoSettings) {
  const image = new Image();
  image.src = address;
  await image.decode();
  const scale = Math.min(1, targetWidth / image.naturalWidth, targetHeight / image.naturalHeight);
  const canvas = document.createElement('canvas');
  canvas.width = Math.max(1, Math.round(image.naturalWidth * scale));
  canvas.height = Math.max(1, Math.round(image.naturalHeight * scale));
  const context = canvas.getContext('2d')!;
  // A JPEG would turn what is transparent black.
  context.fillStyle = 'white';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.drawImage(image, 0, 0, canvas.width, canvas.height);
  return canvas.toDataURL('image/jpeg', quality / 100).replace(/^.*,/, '');
}

function chooseFile(withCamera: boolean): Promise<File> {
  const input = Object.assign(document.createElement('input'), { type: 'file', accept: 'image/*', hidden: true });
  if (withCamera) input.setAttribute('capture', 'environment');
  // Some browsers forget an input that isn't in the page while the camera is open.
  document.body.append(input);
  return new Promise<File>((resolve, reject) => {
    const answer = () => (input.files?.[0] ? resolve(input.files[0]) : reject(new Error('No photo was chosen')));
    input.addEventListener('change', answer);
    input.addEventListener('cancel', answer);
    input.click();
  }).finally(() => input.remove());
}
