/**
 * Whether something happened at most `span` milliseconds ago. A time in the future is from before the phone's clock was
 * put right, and says nothing.
 */
export function isRecent(time: number | undefined, span: number) {
  const age = Date.now() - (time ?? Number.NEGATIVE_INFINITY);
  return age >= 0 && age <= span;
}
