import { phonePlugin } from './phone';

/** `files` are addresses. */
export interface Shared {
  message: string;
  subject: string;
  files?: string[];
}

/** Tells whether it was shared, and to which app. Fails with the plug-in's message, and where there is no sheet. */
export const openShareSheet = ({ message, subject, files = [] }: Shared) =>
  new Promise<{ completed: boolean; app?: string }>((resolve, reject) => {
    const sheet = phonePlugin('socialSharing');
    if (sheet) sheet.shareWithOptions({ message, subject, files }, resolve, reject);
    else reject(new Error('No share sheet on this phone'));
  });
