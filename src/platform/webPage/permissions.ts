import type { Device } from './page';

/** The browsers' names for the devices that a frame may use. */
export const permissions: Record<Device, string> = { camera: 'camera', position: 'geolocation' };
