/*
 * Draws a form of launch parameters, and starts a game with what has been entered. The parameters
 * come from a recent launch, from a configuration fetched by address, or from the fields
 * themselves. Nearly every change goes through show(), which sets currentConfig and renders the
 * whole page again, so anything needed from the old form has to be read first. Submitting merges
 * the fields into a set shared by the module, stores it among the recent ones and opens the game.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { DomEvent } from 'site/core/framework';
import { type FormValidation, validateForm } from 'site/core/utils/forms/validateForm';
import { isRecord } from 'site/core/utils/http/expectations';
import { persistent } from 'site/core/utils/storage/storage';
import { BaseView } from 'site/core/views/BaseView';
import type { Parameters } from '../../frame/protocol';
import { openPopup, tellError } from '../../launch/tellPlayer';
import { i18n } from '../nls/i18n';
import TestPageTmpl from '../templates/TestPageTmpl.html';
import { mergeDeeply } from '../utils/EinstantTestConfigProvider';
import { openTestGame } from '../utils/openTestGame';
import { getConfigs, readFields, updateConfigs } from '../utils/testConfigs';
import { AddParameterPopupView } from './AddParameterPopupView';
import './testPage.css';

const SHOWS_ADDITIONAL = `${MobileConfig.appName}-einstantsTest-params`;
const BASIC = ['urlGameFolder', 'urlHarnwickFolder', 'ticketId'];
/**
 * Names with a place of their own on the form. render() keeps them out of the additional
 * parameters, even after a submit has gathered them into the set.
 */
const OF_THE_FORM = [...BASIC, 'configUrl', 'additionalParamsControl', 'recentConfig'];

/** A parameter of one launch stays for the later ones of this run. */
let workingSet: Parameters = {};

/** Lets a developer try any game folder with parameters of their own. */
export class TestPageView extends BaseView {
  private currentConfig: Parameters | undefined;
  private loadedParams: Parameters | undefined;
  declare private validation: FormValidation;

  override get viewName() {
    return 'static';
  }

  override events() {
    return {
      submit: this.submit,
      'change #recentConfig': this.selectConfig,
      'change [name=additionalParamsControl]': this.toggleAdditionalParams,
      'click #loadConfigFile': this.getConfig,
      'click #addCustomParameter': this.addCustomParameter,
      'click #clearLocalStorage': this.clearLocalStorage,
    };
  }

  override render() {
    // A chosen or submitted set hides the loaded one, which shows only while currentConfig is
    // undefined.
    const parameters = this.currentConfig ?? this.loadedParams ?? {};
    const fieldOf = (name: string) => formField(name, parameters[name]);
    this.renderPanels({ title: i18n.title, showShoppingCart: false, showLogin: false, showNav: false });
    this.renderTemplate(TestPageTmpl, {
      i18n,
      recentFolders: getConfigs().map(({ configObject }) => configObject.urlGameFolder),
      gameFolder: parameters.urlGameFolder,
      basic: [formField('configUrl', ''), ...BASIC.map(fieldOf)],
      additional: Object.keys(parameters)
        .filter((name) => !OF_THE_FORM.includes(name))
        .map(fieldOf),
      showsAdditional: persistent.get(SHOWS_ADDITIONAL) === 'show',
    });
    const rules = { urlGameFolder: { required: true }, urlHarnwickFolder: { required: true } };
    // Made anew at each render, because it belongs to the form just drawn; submit() relies on it.
    this.validation = validateForm(this.form, { rules });
    return this;
  }

  submit(event: DomEvent) {
    event.preventDefault();
    if (!this.validation.check()) return;
    // The fields are read before show() replaces them, and the set is stored before it too, so
    // that the new list of recent folders already includes this launch.
    const parameters = this._getGameParams();
    updateConfigs(parameters);
    this.show(parameters);
    void this.carryOut(() => openTestGame(parameters));
  }

  selectConfig() {
    const folder = this.$('#recentConfig').val();
    // The select gives text, while a stored folder may be of any type, hence the conversion before
    // comparing.
    const chosen = getConfigs().find(({ configObject }) => String(configObject.urlGameFolder) === folder);
    if (chosen) this.show(chosen.configObject);
  }

  toggleAdditionalParams({ currentTarget }: DomEvent) {
    const { checked } = currentTarget as HTMLInputElement;
    this.$('#additionalParams').prop('hidden', !checked);
    persistent.set(SHOWS_ADDITIONAL, checked ? 'show' : 'hide');
  }

  /** Not through the app's client, which would send the player's token to whatever address was typed. */
  async getConfig() {
    const address = String(this.$('#configUrl').val()).trim();
    if (!address) return;
    // A failed request, a refusal, unreadable JSON and JSON that isn't a record all end in the
    // same error, and leave the present parameters as they were.
    const reply = await this.whileShown(fetch(address).catch(() => undefined));
    const parameters: unknown = reply?.ok && (await reply.json().catch(() => undefined));
    if (!isRecord(parameters)) return tellError('there was an error getting an external configuration');
    this.loadedParams = parameters;
    // Clears currentConfig, which would otherwise keep the loaded parameters from view.
    this.show(undefined);
  }

  addCustomParameter() {
    openPopup({
      popupClass: AddParameterPopupView,
      createElPopupSelector: '#addParamPopup',
      // Runs only once a name has been given. The empty value is enough for render() to list the
      // name as a field to fill in.
      addParamCallback: (name: string) => this.show({ ...(this.currentConfig ?? this._getGameParams()), [name]: '' }),
    });
  }

  async clearLocalStorage() {
    const question = { header: 'Are you sure?', body: 'Do you really want to clear the local storage?' };
    // This empties the whole local storage of the origin, not just what the test page keeps there.
    if (await this.askToConfirm(question)) localStorage.clear();
  }

  private _getGameParams() {
    workingSet = mergeDeeply(workingSet, readFields(new FormData(this.form)));
    return workingSet;
  }

  private show(parameters: Parameters | undefined) {
    this.currentConfig = parameters;
    this.render();
  }

  private get form() {
    return this.$('form')[0] as HTMLFormElement;
  }
}

/**
 * Makes text that readFields can turn back into a value. Records are indented by 4 and other
 * objects stay on one line; null and undefined give an empty field, while 0 and false keep their
 * text.
 */
const formField = (name: string, value: unknown) => ({
  name,
  isRecord: isRecord(value),
  value:
    value && typeof value === 'object' ? JSON.stringify(value, null, isRecord(value) ? 4 : 0) : String(value ?? ''),
});
