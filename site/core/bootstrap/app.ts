import { $ } from 'site/core/framework';

export function initialize() {
  $('#pageContent').html('<h1>Korvel Lottery</h1>');
}
