export type SharedPage =
  | 'UpcomingPage'
  | 'PastWonPage'
  | 'DrawReceiptPage'
  | 'CartReceiptPage'
  | 'WinningNumberPage'
  | 'WinnersPage'
  | 'RetailerPage'
  | 'EinstantGamePage';

/** What a page shares, with places to fill: "{0}", "{1}". */
export interface SharingPatterns {
  gamepage: SharedPage;
  message: string;
  subject: string;
  image: string;
}

/** The content stands above the core, so the app's start says how the document is read. */
export const sharingContent = { read: async (): Promise<SharingPatterns[]> => [] };
