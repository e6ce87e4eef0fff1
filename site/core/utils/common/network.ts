interface Connection {
  type?: string;
}

/** Whether the phone has a network at all; says nothing about the lottery's services. */
export function hasNetworkAccess() {
  const { type } = (navigator as { connection?: Connection }).connection ?? {};
  const online = type ? type !== 'none' : navigator.onLine !== false;
  togglePersistentAlert(online);
  return online;
}

export function togglePersistentAlert(online: boolean) {
  const alert = document.getElementById('persistentAlert');
  if (alert) alert.hidden = online;
}
