/*
 * Builds a modal dialog with one button for each answer, opens it and gives back a promise of the
 * choice together with a way to close it. The form's dialog method does the work: a button closes
 * the dialog and leaves its value in returnValue. Buttons, Escape and the close function all lead
 * to the same close event, which removes the dialog and settles the promise.
 */
import { element } from './element';

const STYLE = `
  .phone-sheet { inset: auto 0 0; box-sizing: border-box; width: 100%; max-width: 30rem; margin: 0 auto; padding: 1.25rem;
    border: 0; border-radius: 1rem 1rem 0 0; background: #202124; color: #fff; font: 1rem/1.4 system-ui, sans-serif; }
  .phone-sheet::backdrop { background: #000a; }
  .phone-sheet form, .phone-sheet label { display: grid; gap: .6rem; }
  .phone-sheet h2 { color: inherit; font-size: 1.15rem; }
  .phone-sheet p { overflow-wrap: anywhere; }
  .phone-sheet iframe { width: 100%; height: 65vh; border: 0; border-radius: .5rem; background: #fff; }
  .phone-sheet :is(input, button) { min-height: 44px; padding: 0 .75rem; border: 1px solid #9aa0a6; border-radius: .5rem;
    background: #3c4043; color: inherit; font: inherit; }`;

/** One of the phone's own screens, over the app. The last answer is also that of who dismisses it. */
export function showSheet<Answer extends string>(title: string, content: (Node | string)[], answers: Answer[]) {
  const sheet = element(
    'dialog',
    { className: 'phone-sheet', ariaLabel: title },
    element('style', {}, STYLE),
    element(
      'form',
      { method: 'dialog' },
      element('h2', {}, title),
      ...content.map((each) => (typeof each === 'string' ? element('p', {}, each) : each)),
      ...answers.map((value) => element('button', { value }, value)),
    ),
  );
  // Must come before showModal, which throws for a dialog outside the document.
  document.body.append(sheet);
  sheet.showModal();
  const answer = new Promise<Answer>((resolve) =>
    sheet.addEventListener('close', () => {
      // The caller's own elements live on after this, so the text of an input can still be read
      // once the answer is there.
      sheet.remove();
      // returnValue is empty when no button was pressed. The last answer then counts, so callers
      // put the harmless one, such as Cancel, at the end.
      resolve((sheet.returnValue || answers.at(-1)) as Answer);
    }),
  );
  return { answer, close: () => sheet.close() };
}
