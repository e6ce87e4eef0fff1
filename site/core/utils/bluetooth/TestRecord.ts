export type Role = 'PERIPHERAL' | 'CENTRAL';

export const TestStatus = { STARTED: 0, SUCCESS: 1, FAILED: 2, ABORTED: 3 } as const;

/** One hand-over of a cart, as the test pages show it. A time is 0 for a step that wasn't reached. */
export interface TestRecord {
  id: number;
  testStartTime: number;
  testStatus: (typeof TestStatus)[keyof typeof TestStatus];
  advertisingStartTime: number;
  reserveDongleStartTime?: number;
  reserveDongleEndTime?: number;
  connectedTime: number;
  cartReadTime: number;
  acknowledgementReceivedTime: number;
  stoppedTime: number;
  testEndTime: number;
  wagerMessage: string;
  cartId?: string;
  disconnectedTime?: number;
  sucessMode?: Role;

  // Of real purchases only
  checkoutStartTime?: number;
  checkoutCompletedTime?: number;
  OrderStatus?: string;
  /** Scans and advertising cycles so far. */
  retryCount?: number;
}

/** One without a cart id has no times of a reservation either. */
export const openRecord = (id: number, cartId?: string): TestRecord => ({
  id,
  testStartTime: Date.now(),
  testStatus: TestStatus.STARTED,
  advertisingStartTime: 0,
  ...(cartId && { reserveDongleStartTime: 0, reserveDongleEndTime: 0 }),
  connectedTime: 0,
  cartReadTime: 0,
  acknowledgementReceivedTime: 0,
  stoppedTime: 0,
  testEndTime: 0,
  wagerMessage: '-',
  ...(cartId && { cartId }),
});

/** What a record gets when the terminal has acknowledged. */
export const successIn = (role: Role): Partial<TestRecord> => ({
  testStatus: TestStatus.SUCCESS,
  sucessMode: role,
  acknowledgementReceivedTime: Date.now(),
  wagerMessage: `${role} Success`,
});

/** The time that each message of Android's peripheral plug-in marks. */
export const TIME_OF_EVENT: Record<string, Extract<keyof TestRecord, `${string}Time`> | undefined> = {
  START_ADVERTISING: 'advertisingStartTime',
  TERMINAL_CONNECTED: 'connectedTime',
  TERMINAL_READ: 'cartReadTime',
  TERMINAL_DISCONNECTED: 'disconnectedTime',
  STOP_ADVERTISING: 'testEndTime',
};
