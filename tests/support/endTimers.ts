import { afterAll } from 'vitest';

// A page's timers end with it. In unit tests they are Node's, and would go on to fire when the page has gone.
const started: ReturnType<typeof setTimeout>[] = [];

for (const name of ['setTimeout', 'setInterval'] as const) {
  const noting = new Proxy(globalThis[name], {
    apply(start, scope, parameters) {
      const timer = Reflect.apply(start, scope, parameters);
      started.push(timer);
      return timer;
    },
  });
  Object.assign(globalThis, { [name]: noting });
}

afterAll(() => {
  for (const timer of started) clearTimeout(timer);
});
