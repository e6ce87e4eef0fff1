import { BaseAnalyticsPlugin } from './BaseAnalyticsPlugin';

declare global {
  interface Window {
    dataLayer?: object[];
  }
}

/** The tag manager, which follows page views in a list on the page. Its script brings the tags of the lottery's container. */
export class GTMPlugin extends BaseAnalyticsPlugin<Record<string, unknown>> {
  constructor(scriptAddress: string) {
    super({ trackPageView: [{ virtualUrl: '{{url}}', event: 'pageview' }] });
    window.dataLayer = [{ 'gtm.start': Date.now(), event: 'gtm.js' }];
    document.body.prepend(Object.assign(document.createElement('script'), { async: true, src: scriptAddress }));
  }

  protected override executeCommand(step: Record<string, unknown>) {
    window.dataLayer?.push(step);
  }
}
