/** Whether a sign-in is still the last that was asked for. */
export type IsLast = () => boolean;

export interface SignInOptions {
  biometric?: boolean;
  /** Runs when the platform has taken the password, just before the new session replaces any other. */
  onAccepted?: () => void;
  /** Of the work that this sign-in ends, see `asSignIn`. */
  isLast?: IsLast;
}

/** What talks to the platform. It stands above the core, and is loaded when it is first needed. */
export interface PlatformSession {
  login(userName: string, password: string, options: SignInOptions & { isLast: IsLast }): Promise<void>;
  loginPlm(pushId: string, deviceFamily: string): Promise<void>;
  resume(): Promise<void>;
  /** Fails only for want of an answer. */
  renew(): Promise<void>;
  loadPlayerAccount(quiet?: boolean): Promise<void>;
  loadPlayerInfo(): Promise<void>;
  readAgain(quiet?: boolean): Promise<void>;
  resetGameSession(): void;
  /** Without a token the platform isn't told. */
  leave(accessToken?: string): Promise<void>;
}
