// The phone's section of the page "/stand-in".
import { element } from './element';
import { parts } from './parts';
import { CHANNEL, chosen, isOn, type Message, memory, type PhoneChoice, type PhoneEvent, post } from './phone';

const events = parts.flatMap((part) => Object.entries(part.events ?? {}));
const switches = parts.flatMap((part) => Object.entries(part.switches ?? {}));
const choices = parts.flatMap((part) => Object.entries(part.choices ?? {}));
const log = element('ol');

function switchFor([name, label]: [string, string]) {
  const box = element('input', { type: 'checkbox', checked: isOn(name) });
  // The choice goes straight into the storage that the app's tab shares, and counts when a plug-in
  // next asks for it; no message is sent.
  box.onchange = () => memory.set(name, box.checked);
  return element('label', {}, box, label);
}

function choiceFor([name, { label, options }]: [string, PhoneChoice]) {
  const list = element('select', {}, ...Object.entries(options).map(([value, text]) => new Option(text, value)));
  // Nothing is stored until the tester picks something, so each list of options needs the key
  // `usual`.
  list.value = chosen(name) ?? 'usual';
  list.onchange = () => memory.set(name, list.value);
  return element('label', {}, label, list);
}

function formFor([event, { label, fields = {} }]: [string, PhoneEvent]) {
  const inputs = Object.entries(fields).map(([name, value]) =>
    element('label', {}, name, element('input', { name, value })),
  );
  const form = element('form', {}, ...inputs, element('p', {}, element('button', {}, label)));
  form.onsubmit = (submission) => {
    // Without this the browser would submit the form and load the page anew, losing the log.
    submission.preventDefault();
    // The form's data is keyed by the inputs' names, which are the names of the event's fields.
    post({ event, values: Object.fromEntries(new FormData(form)) as Record<string, string> });
  };
  return form;
}

const buttonFor = ([event, { label }]: [string, PhoneEvent]) =>
  element('button', { type: 'button', onclick: () => post({ event, values: {} }) }, label);

// Events without fields share one row of buttons; each of the others gets a form.
document
  .querySelector('#phone')
  ?.append(
    element('form', {}, ...switches.map(switchFor)),
    element('form', {}, ...choices.map(choiceFor)),
    element('form', {}, element('p', {}, ...events.filter(([, { fields }]) => !fields).map(buttonFor))),
    ...events.filter(([, { fields }]) => fields).map(formFor),
    element('h3', {}, 'What the phone did'),
    log,
  );

new BroadcastChannel(CHANNEL).onmessage = ({ data }: MessageEvent<Message>) => {
  // `post` opens a channel of its own, so this one also hears the events sent from this page.
  // Those have no `told` and are passed over.
  if ('told' in data) log.append(element('li', {}, data.told));
};
