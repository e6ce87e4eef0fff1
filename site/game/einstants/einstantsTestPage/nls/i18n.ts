/**
 * Labels for a page that tries out eInstants with chosen parameters.
 */
export const i18n = {
  title: 'eInstants Test',
  basicParameters: 'Basic parameters',
  additionalParameters: 'Additional parameters',
  sendAdditionalParameters: 'Send additional parameters',
};
