/** Whether the phone has a network at all; says nothing about the lottery's services. */
export const hasNetworkAccess = () => navigator.onLine !== false;
