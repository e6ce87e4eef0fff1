import { MobileConfig } from 'site/config/MobileConfig';
import { texts } from 'site/nls/i18n';
import { DebugPageView } from '../../views/DebugPageView';
import DynamicConfigTmpl from '../templates/DynamicConfigTmpl.html';

/** Switches modes of the app for the rest of this run. */
export class DynamicConfigView extends DebugPageView {
  override events() {
    return { 'click #save': this.save };
  }

  override render() {
    return this.renderPage(texts.dynamicConfigPanelTitle, DynamicConfigTmpl);
  }

  save() {
    const paysAtTerminal = this.isChecked('terminalWagerMode');
    const isPeripheral = this.isChecked('blePeripheralMode');
    MobileConfig.terminalWagerMode = paysAtTerminal;
    MobileConfig.ageVerificationEnabled = !paysAtTerminal;
    MobileConfig.blePeripheralMode = isPeripheral;
    MobileConfig.multipleEinstantsCheckout = paysAtTerminal || isPeripheral;
    MobileConfig.odr.enabled = this.isChecked('eInstantsODRMode');
  }
}
