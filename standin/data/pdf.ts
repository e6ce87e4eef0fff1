/** A page with a few lines of text. */
export function pdfOf(lines: string[]): string {
  // Brackets delimit a string in a PDF and the backslash escapes, so each gets a backslash in
  // front.
  const written = (text: string) => text.replace(/[\\()]/g, '\\$&');
  const page = `BT /F1 18 Tf 72 720 Td 28 TL ${lines.map((line) => `(${written(line)}) Tj T*`).join(' ')} ET`;
  // An object's number is its position plus one, and references such as '4 0 R' rely on this
  // order.
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Kids[3 0 R]/Count 1>>',
    '<</Type/Page/Parent 2 0 R/MediaBox[0 0 612 792]/Contents 4 0 R/Resources<</Font<</F1 5 0 R>>>>>>',
    `<</Length ${page.length}>>stream\n${page}\nendstream`,
    '<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>',
  ];
  let file = '%PDF-1.4\n';
  const places = objects.map((object, index) => {
    // The header is 9 characters long, so the first entry reads 0000000009. Characters equal bytes
    // only for ASCII text.
    const place = file.length;
    file += `${index + 1} 0 obj${object}endobj\n`;
    return `${String(place).padStart(10, '0')} 00000 n \n`;
  });
  const table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}`;
  // The file's length before the table is added is where the table starts.
  return `${file}${table}trailer<</Size ${objects.length + 1}/Root 1 0 R>>\nstartxref\n${file.length}\n%%EOF`;
}
