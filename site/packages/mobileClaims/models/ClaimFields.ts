type Text = string | null;

/** What a claim holds besides its photos. Only codes are kept: the names that players read are looked up from them. */
export interface ClaimFields {
  mobileClaims_personalInfo_firstName?: Text;
  mobileClaims_personalInfo_lastName?: Text;
  /** Midnight UTC of that day, in milliseconds. */
  mobileClaims_personalInfo_dateOfBirth?: number | null;
  mobileClaims_personalInfo_email?: Text;
  mobileClaims_personalInfo_address1?: Text;
  mobileClaims_personalInfo_address2?: Text;
  mobileClaims_personalInfo_city?: Text;
  mobileClaims_personalInfo_state?: Text;
  mobileClaims_personalInfo_postalCode?: Text;
  mobileClaims_personalInfo_isoCountryCode?: Text;
  /** Without the country code. */
  mobileClaims_personalInfo_phone_number?: Text;

  mobileClaims_citizenship?: Text;
  mobileClaims_has_itin_work_ssn?: Text;
  mobileClaims_itin_work_ssn?: Text;
  mobileClaims_ssn_itin?: Text;
  mobileClaims_confirm_ssn_itin?: Text;

  mobileClaims_id_type?: Text;
  mobileClaims_id_number?: Text;
  mobileClaims_id_country?: Text;
  mobileClaims_id_state?: Text;

  mobileClaims_payment_method?: Text;
  mobileClaims_bank_routing_number?: Text;
  mobileClaims_bank_account_number?: Text;
  mobileClaims_bank_name?: Text;
  mobileClaims_bank_account_type?: Text;
  mobileClaims_bank_name_on_account?: Text;

  /** "UNDEFINED" until they are answered with "YES" or "NO". */
  mobileClaims_consent_anonimity?: Text;
  mobileClaims_consent_personal_information?: Text;

  /** The code as it was scanned, not the number that is printed. */
  mobileClaims_ticketId?: string;
  /** Of `ClaimTicketTypeEnum`. */
  mobileClaims_ticketType?: number | null;
}

export type PhotoLabel = 'ID_FRONT' | 'TICKET_FRONT' | 'TICKET_BACK';

/** As base64 text. */
export type Photos = Partial<Record<PhotoLabel, string>>;

/** The documents that a state issues. */
export const hasIssuingState = (idType: Text | undefined) =>
  idType === 'ID_TYPE_STATE_ID' || idType === 'ID_TYPE_DRIVING_LICENSE';
