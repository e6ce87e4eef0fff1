import type { Elements } from 'site/core/framework';
import { type FormValidation, type ValidationSettings, validateForm } from './validateForm';

/** A form whose button is grey until all is filled in. It takes taps all the same: they show what is missing. */
export function sendWhenValid(place: Elements, settings: ValidationSettings, send: () => unknown): FormValidation {
  const form = place[0] as HTMLFormElement;
  const validation = validateForm(form, settings);
  const follow = () => place.find('[type=submit]').attr('aria-disabled', String(!validation.passes()));
  place.on('input change', () => void follow());
  place.on('submit', async (event) => {
    event.preventDefault();
    if (validation.check()) await send();
    follow();
  });
  follow();
  return validation;
}

/** What stands in a form's fields, by their names. */
export const valuesIn = <Name extends string>(form: Elements) =>
  Object.fromEntries(new FormData(form[0] as HTMLFormElement)) as Record<Name, string>;
