/** The route that starts a wager on a game, or the home page of tickets and e-instants. */
export function getGamePageUrl(className: string, game?: { isKeno?: boolean }, handPicked?: boolean) {
  if (className === 'instantTicket' || className === 'einstants') return `#game/${className}/home`;
  const step = handPicked ? `${game?.isKeno ? 1 : 2}/handpicked` : '0';
  return `#game/${className}/wizard/${step}`;
}

/** The look of one step in a line of steps. */
export function getStepClass(step: number, currentStep: number) {
  if (currentStep > step) return 'is-complete';
  return currentStep === step ? 'is-active' : undefined;
}
