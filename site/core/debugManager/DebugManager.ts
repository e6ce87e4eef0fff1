import { MobileConfig } from 'site/config/MobileConfig';
import { $ } from 'site/core/framework';
import { mobileapp } from 'site/core/mobileapp';
import './debugManager.css';
import StartRecordingTmpl from './templates/StartRecordingTmpl.html';
import StopRecordingTmpl from './templates/StopRecordingTmpl.html';

interface Entry {
  message: string;
  time: number;
}

interface Recorder {
  messages: { type: string; messages: Entry[] }[];
  recording?: boolean;
}

const recorder = () => mobileapp.debug as Recorder | undefined;

const printers = { log: console.log, error: console.error };

/** Lets testers record the app's console output, grouped by the tag in front of each line, and share it. */
export const DebugManager = {
  initialize() {
    if (MobileConfig.debugManager) mobileapp.debug = { messages: [] } satisfies Recorder;
  },

  toggle() {
    MobileConfig.debugManager = !MobileConfig.debugManager;
    // Without its button a recording could never be stopped.
    switchRecording(false);
    this.initialize();
    this.render();
  },

  render() {
    removeButtons();
    if (!MobileConfig.debugManager) return;
    if (recorder()?.recording) showButton(StopRecordingTmpl({}), () => this.stop());
    else showButton(StartRecordingTmpl({}), () => this.record());
    this.overrideConsoleLog();
  },

  record() {
    switchRecording(true);
    this.render();
  },

  stop() {
    switchRecording(false);
    this.render();
  },

  /** Forgets all that was recorded, and ends the recording. */
  clear() {
    mobileapp.debug = { messages: [] } satisfies Recorder;
    this.render();
  },

  /** Nothing, until the recorder has been set up once. */
  getGroups: () => recorder()?.messages,

  isRecording: () => Boolean(recorder()?.recording),

  /** While recording, lines are kept instead of printed. */
  overrideConsoleLog() {
    if (console.log === captureLog) return;
    Object.assign(printers, { log: console.log, error: console.error });
    Object.assign(console, { log: captureLog, error: captureError });
  },

  getLogs: () =>
    `########### ${window.appVersion}############!!!!!!!!!!${window.platform}!!!!!!!!!!!!!!!!` +
    JSON.stringify(recorder()?.messages ?? []),
};

function switchRecording(recording: boolean) {
  const state = recorder();
  if (state) state.recording = recording;
}

const removeButtons = () => $('.record-button').remove();

const showButton = (markup: string, tapped: () => void) => $(markup).on('click', tapped).appendTo(document.body);

function captureLog(...values: unknown[]) {
  if (!recorder()?.recording) return printers.log(...values);
  const [line] = values;
  if (typeof line !== 'string') return;
  const [, tag, message = line] = /^.([^\]]+)\](.*)$/s.exec(line) ?? [];
  keep(tag ?? 'common', message.trim());
}

function captureError(...values: unknown[]) {
  if (!recorder()?.recording) return printers.error(...values);
  const [value] = values;
  keep('error', value instanceof Error ? String(value) : JSON.stringify(value));
}

function keep(type: string, message: string) {
  const groups = recorder()?.messages ?? [];
  let group = groups.find((each) => each.type === type);
  if (!group) {
    group = { type, messages: [] };
    groups.push(group);
  }
  group.messages.push({ message, time: Date.now() });
}
