interface Connection {
  type?: string;
}

export function isOnline() {
  const { type } = (navigator as { connection?: Connection }).connection ?? {};
  return type ? type !== 'none' : navigator.onLine !== false;
}

/** Whether the phone has a network at all; says nothing about the lottery's services. */
export function hasNetworkAccess() {
  const online = isOnline();
  togglePersistentAlert(online);
  return online;
}

export function togglePersistentAlert(online: boolean) {
  const alert = document.getElementById('persistentAlert');
  if (alert) alert.hidden = online;
}
