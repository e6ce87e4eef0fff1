import { MobileConfig } from 'site/config/MobileConfig';
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';

/** A ticket code that was entered, and what the platform says of it. */
export interface Submission {
  code: string;
  submissionId?: string | number;
  valid?: boolean;
  /** Entered before. */
  duplicate?: boolean;
  /** The player may not enter anything. */
  accountDisabled?: boolean;
  /** What came of it at the services to which the platform hands it on. */
  forwardingResults?: { SecondChance?: { state?: string } };
}

type Verdict = { dto?: Omit<Submission, 'code'>; accountDisabled?: boolean };
/** The verdicts come as a list, or by code. */
export type SubmissionsReply = ({ code: string } & Verdict)[] | Record<string, Verdict>;

type SubmissionReply = { submissionDtos: Record<string, Partial<Submission>> } | Partial<Submission>;

const submissions = () => `${MobileConfig.drawGamesServiceHost}/players/self/submissions`;

export class SubmissionModel extends BaseModel<Submission> {
  override get idAttribute() {
    return 'submissionId';
  }

  override url() {
    return `${submissions()}/${encodeURIComponent(this.id ?? '')}`;
  }

  override parse(reply: SubmissionReply): Partial<Submission> {
    return 'submissionDtos' in reply ? (reply.submissionDtos[String(this.id)] ?? {}) : reply;
  }

  override isValid() {
    return !this.get('accountDisabled') && !!this.get('valid') && !this.get('duplicate');
  }

  /** Of a valid one: 1 when it has reached the drawing, 0 when it hasn't, 2 while that is open. */
  getStatus(): 0 | 1 | 2 {
    const state = this.get('forwardingResults')?.SecondChance?.state;
    if (!state) return 2;
    return state.toLowerCase() === 'succeeded' ? 1 : 0;
  }

  isForwarded() {
    return !!this.get('forwardingResults')?.SecondChance;
  }
}

export class SubmissionsCollection extends BaseCollection<SubmissionModel> {
  override get model() {
    return SubmissionModel;
  }

  override url() {
    return submissions();
  }

  override parse(reply: SubmissionsReply): Submission[] {
    const verdicts = Array.isArray(reply) ? reply : Object.entries(reply).map(([code, each]) => ({ ...each, code }));
    return verdicts.map(({ code, dto, accountDisabled }) => ({ ...dto, code, accountDisabled }));
  }

  isAccountLocked() {
    return this.some((submission) => submission.get('accountDisabled'));
  }
}
