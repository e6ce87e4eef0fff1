/*
 * Plays camera and photo library with a sheet where the tester types what the photo shows. The
 * words are painted on a canvas in the size asked for, and the app gets the result as a JPEG. The
 * refusal switch affects the camera only.
 */
import type { PhotoSettings } from 'site/core/utils/plugins/types/camera';
import { element } from '../element';
import { isOn, type PhonePart, soon, tell } from '../phone';
import { showSheet } from '../sheet';

export default {
  plugins: () => ({
    camera: {
      async getPicture(settings, answer, failure) {
        const isCamera = settings.sourceType === 1;
        if (isCamera && isOn('refuseCamera')) return soon(() => failure('No access to the camera'));
        const subject = element('input', { value: 'A photo' });
        const content = [element('label', {}, 'What it shows', subject)];
        const chosen = await showSheet(isCamera ? 'Camera' : 'Photos', content, ['Use photo', 'Cancel']).answer;
        if (chosen === 'Cancel') return failure('No photo was chosen');
        tell(`Photo: ${settings.targetWidth} x ${settings.targetHeight}, quality ${settings.quality}`);
        answer(paint(subject.value, settings));
      },
    },
  }),
} satisfies PhonePart;

/** A card on a table, with the words on it. */
function paint(words: string, { targetWidth: width, targetHeight: height, quality }: PhotoSettings) {
  const canvas = element('canvas', { width, height });
  const pen = canvas.getContext('2d') as CanvasRenderingContext2D;
  pen.fillStyle = '#8a6f52';
  pen.fillRect(0, 0, width, height);
  pen.fillStyle = '#f7f3e8';
  // The card spans 80 percent of the width and the words at most 70, so long ones are squeezed to
  // stay on it: 640 and 560 pixels at a width of 800.
  pen.fillRect(width * 0.1, height * 0.15, width * 0.8, height * 0.7);
  Object.assign(pen, { fillStyle: '#202124', font: `bold ${height / 10}px sans-serif`, textAlign: 'center' });
  pen.fillText(words, width / 2, height * 0.53, width * 0.7);
  // The app gets bare base64, so everything up to the comma of the data URL is cut off. Quality 80
  // becomes 0.8 for the canvas.
  return canvas.toDataURL('image/jpeg', quality / 100).replace(/^.*,/, '');
}
