/** The wizard's addresses. */
export const STEPS = {
  details: '#mobileClaims/stepOne',
  consents: '#mobileClaims/stepTwo',
  idPhoto: '#mobileClaims/stepThree',
  ticketPhotos: '#mobileClaims/stepFour',
  review: '#mobileClaims/stepFive',
  inProgress: '#mobileClaims/stepSix',
};

/** Ends the address of a page that the review opens, which then leads back to it. */
export const FROM_REVIEW = 'claim_verify';

export const backTo = (step: string) => `${step}/fromBackButton`;
