import type { Device } from './page';

/** What browsers call the devices that a frame may use. */
export const permissions: Record<Device, string> = { camera: 'camera', position: 'geolocation' };
