import { data } from 'site/core/utils/http/expectations';
import {
  type SubmissionModel,
  SubmissionsCollection,
  type SubmissionsReply,
} from 'site/externalServices/qz/models/SubmissionModel';
import { callService, type ServiceResult } from 'site/externalServices/qz/services/callService';
import { texts } from 'site/nls/i18n';

const SYSTEM_ERROR = 'ERROR.OVK.SYSTEM_ERROR';
const MOST_READS = 3;

export const SubmissionsServiceManager = {
  /**
   * Enters ticket codes into the second chance. The platform hands them on while it answers, so those that are still
   * on their way are read again, a few times.
   */
  async checkSecondChanceSubmissions(
    codes: { code: string }[],
  ): Promise<ServiceResult<SubmissionsCollection, SubmissionsReply>> {
    const submissions = new SubmissionsCollection();
    const result = await callService<SubmissionsCollection, SubmissionsReply>(submissions, 'create', SYSTEM_ERROR, {
      body: codes.map(({ code }) => ({ code })),
      expects: data,
      unconfirmed: texts.secondChanceSection.entryUnconfirmed,
    });
    submissions.reset(submissions.parse(result.body));
    const onTheirWay = submissions.filter((submission) => submission.isValid() && !submission.isForwarded());
    await Promise.all(onTheirWay.map(followUp));
    return result;
  },
};

async function followUp(submission: SubmissionModel) {
  try {
    for (let reads = 0; reads < MOST_READS && !submission.isForwarded(); reads++) {
      await callService(submission, 'read', SYSTEM_ERROR);
    }
  } catch {
    // It stays as it was read last.
  }
}
