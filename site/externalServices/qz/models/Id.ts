/** Of a record on the platform. Some services send a text where others send a number: compare ids as texts. */
export type Id = string | number;
