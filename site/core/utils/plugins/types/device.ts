import type { Answer, Failure } from './answers';

export interface PhoneContact {
  displayName?: string | null;
  name?: { formatted?: string };
  emails?: { value: string }[] | null;
  phoneNumbers?: { value: string }[] | null;
}

/** The phone itself, its sensors, and what it permits. */
export interface DevicePlugins {
  app: { exit(): void };
  device: Device;
  /** On iOS; `mnc` is the code of the mobile network. */
  sim: { getSimInfo(answer: Answer<{ mnc?: string | number }>, failure: Failure): void };
  /** Answers nothing when the player chooses nobody. */
  contacts: { pickContact(answer: Answer<PhoneContact | undefined>, failure: Failure): void };
  permissions: {
    request(names: string[], answer: Answer<{ hasPermission: boolean }>, failure: Failure): void;
    check(name: string, answer: Answer<{ hasPermission: boolean }>, failure: Failure): void;
  };
  accessibility: {
    isScreenReaderRunning(answer: Answer<boolean>): void;
    /** In percent. */
    getTextZoom(answer: Answer<number>): void;
    usePreferredTextZoom(apply: boolean): void;
  };
  accelerometer: {
    watch(reading: Answer<Acceleration>, failure: Failure, options: { frequency: number }): string | number;
    clearWatch(id: string | number): void;
  };
  shake: { startWatch(shaken: Answer, sensitivity: number, failure: Failure): void; stopWatch(): void };
}

/** What the operating system says about the phone. */
export interface Device {
  platform: string;
  version: string;
  model?: string;
  uuid?: string;
}

export interface Acceleration {
  x: number;
  y: number;
  z: number;
}
