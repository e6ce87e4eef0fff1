/*
 * Checks the template compiler from both sides: templates are compiled and run to compare their
 * markup, and the compiled source is searched for the import of further texts.
 */
import { expect, test } from 'vitest';
import { escapeHtml } from '../site/nls/format';
import { compileTemplate } from './templates';

/**
 * The compiled module can't be evaluated with its imports, so only the expression after 'export
 * default ' is run, with an underscore object that has nothing but escape.
 */
function fill(source: string, it: unknown): string {
  const [, body] = compileTemplate(source).split('export default ');
  return new Function('_', `return ${body}`)({ escape: escapeHtml })(it);
}

test('a value goes in as text, markup only by its own mark, logic repeats and chooses', () => {
  const source = `<ul>
    {[ for (const name of it.names) { ]}<li>{{ name }}</li>{[ } ]}
  </ul>{{{ it.note }}}{{ it.missing }}`;
  expect(fill(source, { names: ['<b>A</b>', '"B"'], note: '<br>' })).toBe(
    '<ul>\n<li>&lt;b&gt;A&lt;/b&gt;</li><li>&quot;B&quot;</li>\n</ul><br>',
  );
});

// A key computed while running or a destructured 'it.texts' brings the import too.
test.each([
  ['{{{ it.texts.header.menu }}} {{ it.texts.genericPageTitle }}', false],
  ['{{{ it.texts.ok }}} {{{ it.texts.sendGift }}}', true],
  ['{{{ it.texts[it.key] }}}', true],
  ['{[ const { sendGift } = it.texts; ]}', true],
])('%s brings the texts that the start lacks: %s', (source, brings) => {
  expect(compileTemplate(source).includes("import 'site/nls/i18n'")).toBe(brings);
});
