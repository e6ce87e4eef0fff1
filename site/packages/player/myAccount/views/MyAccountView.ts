/*
 * Draws the account page: each group from accountMenu becomes a block of menu rows, and the blocks
 * go into the page's template below the inherited menu header.
 */
import MenuRowsTmpl from 'site/packages/layout/menu/templates/MenuRowsTmpl.html';
import { MenuView } from 'site/packages/layout/menu/views/MenuView';
import { accountMenu } from '../entries';
import MyAccountTmpl from '../templates/MyAccountTmpl.html';

/** The way to everything that belongs to the player's account. */
export class MyAccountView extends MenuView {
  override render() {
    const groups = accountMenu().map((entries) => MenuRowsTmpl({ entries }));
    return this.renderMenuHeader().renderTemplate(MyAccountTmpl, { entrance: this.entrance, groups });
  }
}
