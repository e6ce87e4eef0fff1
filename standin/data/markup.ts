/** Inside most documents markup travels with its angle brackets written as entities. */
export const encoded = (markup: string) =>
  markup.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;');

export const paragraphs = (...texts: string[]) => texts.map((text) => `<p>${text}</p>`).join('');

/** The cells are markup. */
export const table = (columns: string[], rows: unknown[][]) =>
  `<table width="600" border="0"><thead><tr>${columns.map((column) => `<th>${column}</th>`).join('')}</tr></thead><tbody>${rows
    .map((cells) => `<tr>${cells.map((cell) => `<td>${cell}</td>`).join('')}</tr>`)
    .join('')}</tbody></table>`;
