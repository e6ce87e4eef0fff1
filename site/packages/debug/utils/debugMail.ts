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
export function openDebugMail(mail: DebugMail) {
  const { to, bcc = '', title, sender } = mail;
  const subject = `${title} - ${sender} ${environment()} ${window.platform || 'Browser'}`;
  const body = encodeURIComponent(composeDebugEmail(mail));
  URLUtils.handleEmailLink({ url: `mailto:${to.join(',')}?bcc=${bcc}&subject=${subject}&body=${body}` });
}

const composeDebugEmail = ({ title, facts = [], data }: DebugMail) =>
  underlined(title) + ['Corvallen Mobile App', `Environment: ${environment()}`, ...facts, '', data].join('\n');

const environment = () => MobileConfig.environment.toUpperCase();
