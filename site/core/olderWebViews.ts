// The app is built for ES2022, and the type check holds it to that language. The types of the page know no versions:
// what we use of it, and the first web views of that language lack, is supplied here.

AbortSignal.timeout ??= (time) => {
  const controller = new AbortController();
  setTimeout(() => controller.abort(new DOMException('The time is up', 'TimeoutError')), time);
  return controller.signal;
};

AbortSignal.prototype.throwIfAborted ??= function (this: AbortSignal) {
  if (this.aborted) throw this.reason ?? new DOMException('It was stopped', 'AbortError');
};
