/** In the text, not inside a tag. */
const PHONE_NUMBER = /\b(?:1-)?\d{3}-\d{3}-\d{4}\b(?![^<]*>)/g;

/** Keeps a line from ending at a hyphen of a phone number. */
export const keepPhonesWhole = (markup: unknown) =>
  String(markup ?? '').replace(PHONE_NUMBER, '<span class="unbroken">$&</span>');
