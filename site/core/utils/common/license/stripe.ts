import { type License, sexOf } from './License';

const field = (name: string, length: number) => `(?<${name}>[A-Z\\d ]{${length}})`;

const TRACKS = [
  /^%(?<state>[A-Z]{2})(?<city>[^^]{0,13})\^?(?<names>[^^]{0,35})\^?(?<address>[^^]{0,29})\^? *\?$/,
  /^ *;(?<iso_iin>\d{6})(?<dl>\d{0,13})=(?<expiration_date>\d{4})(?<born>\d{8})(?<dl_overflow>\d{0,5})=?\?$/,
  new RegExp(
    [
      '^ *[#%+](?<cds_version>[\\d!"])(?<jurisdiction_version>[\\d ])',
      field('postal_code', 11) + field('klass', 2) + field('restrictions', 10) + field('endorsments', 4),
      '(?<sex>[12 ])',
      field('height', 3) + field('weight', 3) + field('hair_color', 3) + field('eye_color', 3),
      '(?<misc>.*)\\?$',
    ].join(''),
  ),
];

/** The three tracks of a card's magnetic stripe. */
export function stripe(text: string): License | undefined {
  const tracks = text.match(/[^?]*\?/g) ?? [];
  const read = TRACKS.map((pattern, index) => tracks[index]?.match(pattern)?.groups);
  if (read.includes(undefined)) return undefined;
  const { names = '', born = '', sex, ...fields }: Record<string, string> = Object.assign({}, ...read);
  const [last, first, middle] = names.split('$');
  // Month 99 says that the card runs out in the month of the birthday.
  const month = born.slice(4, 6) === '99' ? fields.expiration_date?.slice(2) : born.slice(4, 6);
  return {
    ...fields,
    name: { last, first, middle },
    birthday: born.slice(0, 4) + month + born.slice(6),
    class: fields.klass,
    sex: sexOf(sex),
    id: fields.state === 'FL' ? floridaId(fields) : fields.dl,
  };
}

/** The track holds digits alone, so the number's first letter is written as its place in the alphabet. */
const floridaId = ({ dl = '', dl_overflow = '' }: Record<string, string>) =>
  dl.length < 2 ? undefined : String.fromCharCode(64 + Number(dl.slice(0, 2))) + dl.slice(2) + dl_overflow;
