import { MobileConfig } from 'site/config/MobileConfig';
import { URLUtils } from 'site/core/utils/common/URLUtils';

export interface DebugMail {
  to: string[];
  bcc?: string;
  /** Begins the subject and the body. */
  title: string;
  /** What the subject calls the lottery. */
  sender: string;
  /** Further lines under the app's name and environment. */
  facts?: string[];
  data: string;
}

export const underlined = (heading: string) => `${heading}\n${'='.repeat(80)}\n\n`;

/** Hands a mail with debug data to the phone's mail application; the app sends nothing itself. */
export function openDebugMail({ to, bcc = '', title, sender, facts = [], data }: DebugMail) {
  const environment = MobileConfig.environment.toUpperCase();
  const subject = `${title} - ${sender} ${environment} ${window.platform || 'Browser'}`;
  const body =
    underlined(title) + ['Corvallen Mobile App', `Environment: ${environment}`, ...facts, '', data].join('\n');
  URLUtils.handleEmailLink({
    url: `mailto:${to.join(',')}?bcc=${bcc}&subject=${subject}&body=${encodeURIComponent(body)}`,
  });
}
