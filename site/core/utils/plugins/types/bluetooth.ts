import type { Answer, Failure } from './answers';

export interface BluetoothPlugins {
  /** The phone looks for others, and connects to them. */
  bleCentral: {
    isEnabled(on: Answer, off: Failure): void;
    /** Android asks the player; iOS can't. */
    enable(on: Answer, refused: Failure): void;
    /** Reports every advertisement that it sees, so a device may come many times. */
    startScan(services: string[], seen: Answer<BleDevice>, failure: Failure): void;
    stopScan(stopped: Answer, failure: Failure): void;
    /** Also fails later, when the connection is lost. */
    connect(id: string, connected: Answer<BleConnection>, failure: Failure): void;
    isConnected(id: string, yes: Answer, no: Failure): void;
    write(to: BleChannel, bytes: Uint8Array, written: Answer, failure: Failure): void;
    writeWithoutResponse(to: BleChannel, bytes: Uint8Array, sent: Answer, failure: Failure): void;
    startNotification(of: BleChannel, notified: Answer<Uint8Array>, failure: Failure): void;
    stopNotification(of: BleChannel, stopped: Answer, failure: Failure): void;
    /** Also gives up a connection that is still being made. */
    disconnect(id: string, done: Answer, failure: Failure): void;
  };

  /** The phone offers a cart; the native half knows the service, and reports as JSON with `type` and `response`. */
  blePeripheralAndroid: {
    canAdvertise(yes: Answer, no: Failure): void;
    startServer(): void;
    start(report: Answer<string>, failure: Failure, cart: Uint8Array | string, advertisement?: Uint8Array): void;
    stop(stopped: Answer, failure: Failure): void;
  };

  /** The same, step by step. Each `on…` has one listener, the latest. */
  blePeripheralIOS: {
    properties: { READ: number; WRITE: number };
    permissions: { READABLE: number; WRITEABLE: number };
    createService(service: BleService): Promise<void>;
    startAdvertising(service: string, localName: string): Promise<void>;
    stopAdvertising(service: string): Promise<void>;
    setValue(service: string, characteristic: string, bytes: Uint8Array): void;
    onRead(listener: Answer): void;
    onWrite(listener: Answer<Uint8Array>): void;
    onStateChange(listener: Answer<string>): void;
  };
}

export interface BleDevice {
  id: string;
  /** The signal's strength: the nearer to 0, the stronger. */
  rssi?: number;
}

/** iOS writes UUIDs in capitals, Android in small letters. */
export interface BleConnection {
  services: string[];
  characteristics: { service: string; characteristic: string }[];
}

export interface BleChannel {
  id: string;
  service: string;
  characteristic: string;
}

interface BleService {
  uuid: string;
  characteristics: { uuid: string; properties: number; permissions: number; value: Uint8Array }[];
}
