import { html, raw } from 'hono/html';
import { ORDER_OUTCOMES } from './data/carts';
import { DAY, HOUR, MINUTE } from './data/durations';
import { KIND_NAMES, type OrderedRefusal } from './refusals';
import type { AddRoutes } from './routes/AddRoutes';
import type { World } from './world';

/**
 * A part of the page. A form in it is sent to its `action` as JSON, without its empty fields, by POST or by the
 * `data-method` of the button that was pressed; then the page is drawn again.
 */
interface Section {
  title: string;
  /**
   * Called for each request of the page, so it must read the world then and keep nothing from an
   * earlier call.
   */
  content(world: World): ReturnType<typeof html>;
}

/**
 * Parts that are not set fall away. An order of kind "error" with status 409, code "DRAW_CLOSED"
 * and times 2 reads "error 409 DRAW_CLOSED (everywhere) 2 more".
 */
const describe = ({ kind, status, code, path = 'everywhere', method, times }: OrderedRefusal) =>
  [kind, status, code, method, `(${path})`, times && `${times} more`].filter(Boolean).join(' ');

const failures: Section = {
  title: 'Make the services fail',
  // The kind is the value of the pressed button, which the script sends along with the filled
  // fields. The button "all well" has no name and so adds no kind; its method alone tells the
  // route what is wanted.
  content: ({ refusals }) => html`
    <p>Now: <b>${refusals.map(describe).join(', ') || 'all is well'}</b></p>
    <form action="/stand-in/refusals">
      <label>Only addresses with <input name="path" placeholder="/draw-games/wagers"></label>
      <label>Only the method <input name="method" placeholder="PUT"></label>
      <label>Only so many times <input name="times" type="number" min="1"></label>
      <label>Status of an error <input name="status" type="number" min="400" max="599" placeholder="500"></label>
      <label>Code of an error <input name="code" placeholder="SYSTEM_ERROR"></label>
      <p>
        ${KIND_NAMES.map((kind) => html`<button name="kind" value="${kind}">${kind}</button>`)}
        <button data-method="DELETE">all well</button>
      </p>
    </form>`,
};

/**
 * Milliseconds, written into the buttons as their values. They arrive as text, since the script
 * makes numbers of number fields only, and the clock's route converts them.
 */
const STEPS = { 'a minute': MINUTE, '10 minutes': 10 * MINUTE, 'an hour': HOUR, 'a day': DAY, 'a week': 7 * DAY };
/**
 * With the zone fixed, the page shows the same time wherever the machine stands.
 */
const inNewYork = new Intl.DateTimeFormat('en-US', {
  timeZone: 'America/New_York',
  dateStyle: 'full',
  timeStyle: 'long',
});

const clock: Section = {
  title: 'Clock',
  // Two forms share one address and differ in method: POST moves the clock, PUT makes a new world.
  // If the time is left empty the script drops the field, and the new world begins at the
  // machine's time. The reload then reaches the new world's own page, because each world has
  // routes of its own.
  content: (world) => html`
    <p>Now: <b>${inNewYork.format(world.clock.now())}</b></p>
    <form action="/stand-in/clock">
      <p>${Object.entries(STEPS).map(([name, by]) => html`<button name="by" value="${by}">${name} on</button>`)}</p>
    </form>
    <form action="/stand-in/clock">
      <label>Time, if not this machine's <input name="time" placeholder="2026-07-04T22:50:00-04:00"></label>
      <p><button data-method="PUT">begin the world anew</button></p>
    </form>`,
};

const purchases: Section = {
  title: 'Purchases',
  // The default stands in for `undefined`, which means that no outcome has been ordered.
  content: ({ nextOrder = 'as usual' }) => html`
    <p>The next order: <b>${nextOrder}</b></p>
    <form action="/stand-in/next-order">
      <p>${ORDER_OUTCOMES.map((outcome) => html`<button name="outcome" value="${outcome}">${outcome}</button>`)}</p>
    </form>
    <form action="/stand-in/unknown-wager"><p><button>leave a wager of Sam's unprocessed</button></p></form>`,
};

const keno: Section = {
  title: 'Keno',
  // The buttons have no names, so both send an empty object, and POST or DELETE alone says which
  // was pressed.
  content: (world) => html`
    <p>Its results are <b>${world.keno.isBehind ? 'one draw behind' : 'on time'}</b>.</p>
    <form action="/stand-in/keno/behind">
      <p><button>one draw behind</button> <button data-method="DELETE">on time</button></p>
    </form>
    <form action="/stand-in/keno/tickets"><p><button>give Sam tickets of the draws around now</button></p></form>`,
};

const phone: Section = {
  title: 'Phone',
  content: () => html`
    <p>For the app in another tab of this browser, run as <a href="/?platform=Android" target="_blank">Android</a> or
      <a href="/?platform=iOS" target="_blank">iOS</a>.</p>
    <div id="phone"></div>
    <script src="/local-run/standin/phone/controls.js"></script>`,
};

const mails: Section = {
  title: 'Mail',
  content: (world) =>
    world.mails.length
      ? html`<ul>${world.mails.map(({ to, text }) => html`<li>${to}: <b>${text}</b></li>`)}</ul>`
      : html`<p>The platform has mailed nothing yet.</p>`,
};

/**
 * The order here is the order on the page.
 */
const sections: Section[] = [failures, clock, keno, purchases, mails, phone];

/** The page "/stand-in", where a tester plays the outside world. */
export const testerPage: AddRoutes = (app, world) => {
  // `html` escapes the values put into it, such as the text of a mail. Style and script need
  // `raw`, because browsers don't decode entities inside those elements and an escaped `=>` would
  // break the script. Both constants are declared further down, which works because they are read
  // when a request comes, after the module has run.
  app.get('/stand-in', (context) =>
    context.html(html`<!doctype html>
      <html lang="en">
      <meta name="viewport" content="width=device-width, initial-scale=1">
      <title>Stand-in</title>
      <link rel="icon" href="data:,">
      <style>${raw(STYLE)}</style>
      <main>
        <h1>Stand-in</h1>
        ${sections.map(({ title, content }) => html`<section><h2>${title}</h2>${content(world)}</section>`)}
      </main>
      <script>${raw(SEND_FORMS)}</script>`),
  );
};

const STYLE = `
  body { max-width: 46rem; margin: auto; padding: 0 1rem; background: #f3f4f6; font: 16px/1.4 system-ui, sans-serif; }
  section { margin-bottom: 1rem; padding: 1rem; border-radius: 12px; background: white; }
  h2 { margin-top: 0; font-size: 1.15rem; }
  form { display: grid; grid-template-columns: repeat(auto-fill, minmax(16rem, 1fr)); gap: .75rem; margin-top: 1rem; }
  form p { display: flex; flex-wrap: wrap; grid-column: 1 / -1; gap: .5rem; margin: 0; }
  label { display: grid; gap: .2rem; font-size: .875rem; }
  label:has([type=checkbox]) { display: flex; align-items: center; gap: .5rem; }
  select { width: 100%; }
  input, select, textarea, button { padding: .45rem .75rem; border: 1px solid #888; border-radius: 8px; font: inherit; }
  button { cursor: pointer; }`;

/**
 * Listens on the window, so a handler nearer to a form runs first and can keep the form for itself
 * with `preventDefault`. Empty fields are dropped so that the route sees them as absent, not as
 * "". A number field with "3" is sent as 3. Buttons that share a name have no common `type`, so
 * their value stays text. Pressing Enter in a field counts as pressing the form's first submit
 * button.
 */
const SEND_FORMS = `
  addEventListener('submit', async (event) => {
    const { target: form, submitter } = event;
    if (event.defaultPrevented) return;
    event.preventDefault();
    const values = [...new FormData(form, submitter)]
      .filter(([, value]) => value !== '')
      .map(([name, value]) => [name, form.elements[name].type === 'number' ? Number(value) : value]);
    const reply = await fetch(form.getAttribute('action'), {
      method: submitter?.dataset.method ?? 'POST',
      body: JSON.stringify(Object.fromEntries(values)),
    });
    if (reply.ok) location.reload();
    else alert((await reply.json()).code);
  });`;
