// Runs before the app. A desktop often can't tell where it is, and is then at home; a refusal stays a refusal.
import { HOME } from '../data/places';

/** In milliseconds, from the moment when the visitor has allowed it. */
const PATIENCE = 2000;

const askBrowser = navigator.geolocation.getCurrentPosition.bind(navigator.geolocation);

const atHome = () =>
  ({ coords: { latitude: HOME.lat, longitude: HOME.lng, accuracy: 25 }, timestamp: Date.now() }) as GeolocationPosition;

navigator.geolocation.getCurrentPosition = (found, failed, options) => {
  const tell = (position: GeolocationPosition) => {
    void window.cookieStore?.set('located', 'true');
    found(position);
  };
  askBrowser(tell, (error) => (error.code === error.PERMISSION_DENIED ? failed?.(error) : tell(atHome())), {
    ...options,
    timeout: PATIENCE,
  });
};
