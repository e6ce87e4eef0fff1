/*
 * Shows a fixed menu of the information pages, which are handed to the template as plain data.
 */
import { texts } from 'site/nls/i18n';
import SecondChanceHowItWorksTmpl from '../templates/SecondChanceHowItWorksTmpl.html';
import { SecondChanceView } from './SecondChanceView';

export class SecondChanceHowItWorksView extends SecondChanceView {
  override render() {
    this.renderPanels({ title: texts.howItWorks, backUrl: '#secondChance' });
    // The template gets the pages in this order. Each route is only the last part of an address,
    // such as 'rules', and not a full hash like the back address above.
    return this.renderTemplate(SecondChanceHowItWorksTmpl, {
      pages: [
        {
          route: 'howToPlay',
          icon: 'ticket',
          label: texts.how2ndWorks,
          note: texts.secondChanceHow2ndWorksDescription,
        },
        { route: 'rules', icon: 'file', label: texts.rules, note: texts.secondChanceRulesDescription },
        { route: 'howToClaim', icon: 'trophy', label: texts.howToClaim, note: texts.secondChanceHowToClaimDescription },
        { route: 'faq', icon: 'question', label: texts.faq, note: texts.secondChanceFaqDescription },
      ],
    });
  }
}
