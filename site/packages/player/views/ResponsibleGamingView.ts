/*
 * Draws an information page from a template with the navigation shown, and hands the template the
 * CMS base address from the configuration and two bundled seal images; everything else is
 * inherited.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import continentSeal from '../images/seal-north-america.svg';
import worldSeal from '../images/seal-world.svg';
import ResponsibleGamingTmpl from '../templates/ResponsibleGamingTmpl.html';
import { InformationView } from './InformationView';
import './pages.css';

export class ResponsibleGamingView extends InformationView {
  override get viewName() {
    return 'responsible-play';
  }

  override render() {
    const data = { cmsBaseUrl: MobileConfig.cms.baseUrl, worldSeal, continentSeal };
    return this.renderPanels({ showNav: true }).renderTemplate(ResponsibleGamingTmpl, data);
  }
}
