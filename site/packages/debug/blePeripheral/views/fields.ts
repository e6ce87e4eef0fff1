/** A setting of a test page. The label is markup. */
export interface Field {
  id: string;
  label?: string;
  placeholder: string;
  value?: number;
  /** Makes it a text; without it the field takes a number. */
  maxLength?: number;
}

export const deviceId: Field = { id: 'deviceId', placeholder: 'Enter 2 digit unique id', maxLength: 2 };

export const sleepTime = (value: number): Field => ({
  id: 'sleepTime',
  label: 'Sleep time between wagers (in milliseconds)',
  placeholder: 'Milli seconds to sleep after stopBle',
  value,
});

export const iterations = (id: string, value = 4, placeholder = 'No of Retries'): Field => ({
  id,
  label: 'Iterations (&lt;1 for infinite)',
  placeholder,
  value,
});

export const timeout = (id: string, label: string, value = 10_000): Field => ({
  id,
  label,
  placeholder: 'Set timeout value',
  value,
  maxLength: 6,
});

export const timeoutValue = timeout('timeoutValue', 'Advertising timeout value (in milliseconds)');

/** What is empty or no number counts as 0. */
export const numberIn = (page: HTMLElement, id: string) =>
  Number(page.querySelector<HTMLInputElement>(`#${id}`)?.value) || 0;
