/**
 * Whoever can keep the player from a page. Features on top of core manage these states; the app's start puts their
 * managers in here, and until then nothing stands in the way.
 */
export const gateKeepers: GateKeepers = {
  maintenance: {
    maintenancePageUrl: '#maintenance',
    isMaintenanceModeInProgress: () => false,
    checkCMSMaintenanceMode: () => undefined,
  },
  network: {
    noNetworkConnectionPageUrl: '#networkConnection',
    awaitedPageUrl: '#',
    pageBefore: undefined,
    hasNetworkAccess: false,
    isNoNetworkConnectionModeInProgress: () => false,
    redirectCurrentRouteOnOffline: () => undefined,
  },
  consents: {
    hasNewVersionOfTermsAndConditions: () => false,
    hasNewVersionOfPrivacyPolicy: () => false,
  },
};

export interface GateKeepers {
  maintenance: {
    maintenancePageUrl: string;
    isMaintenanceModeInProgress(): boolean;
    checkCMSMaintenanceMode(): unknown;
  };
  network: {
    noNetworkConnectionPageUrl: string;
    /** Where the player goes on once there is a network. */
    awaitedPageUrl: string;
    /** The page that the player has come from. It was whole when the network went, and can be shown again without. */
    pageBefore: string | undefined;
    /** True while there is no network, whatever the name says. */
    hasNetworkAccess: boolean;
    isNoNetworkConnectionModeInProgress(): boolean;
    redirectCurrentRouteOnOffline(redirect: boolean): unknown;
  };
  consents: {
    hasNewVersionOfTermsAndConditions(): boolean;
    hasNewVersionOfPrivacyPolicy(): boolean;
  };
}
