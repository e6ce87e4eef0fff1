/*
 * Supplies a titled accordion with three fixed questions and answers.
 */
import { AccordionBaseView } from 'site/core/views/AccordionBaseView';

export class SectionsView extends AccordionBaseView {
  override get title() {
    return 'Questions';
  }

  override async loadSections() {
    // The first body is entity-escaped and the others are plain markup, so both forms occur.
    return [
      { title: 'How do I claim a prize?', body: '&lt;p&gt;Up to &lt;b&gt;$599&lt;/b&gt; at any retailer.&lt;/p&gt;' },
      { title: 'Where can I play?', body: '<p>Anywhere in the state.</p>' },
      { title: 'Who may play?', body: '<p>Everybody from 18 on.</p>' },
    ];
  }
}
