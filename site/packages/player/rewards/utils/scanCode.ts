import { MobileConfig } from 'site/config/MobileConfig';
import { BarcodeScannerPlugin } from 'site/core/utils/scanner/BarcodeScannerPlugin';

/** What the scanner reads; the sample takes its place only where the services are mocked. */
export async function scanCode(sample: string, config?: Parameters<typeof BarcodeScannerPlugin.scan>[0]) {
  return MobileConfig.externalServiceManagerMockEnabled ? sample : (await BarcodeScannerPlugin.scan(config)).data;
}
