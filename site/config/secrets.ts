// Not in MobileConfig: that record is handed to every template and to the host application.
export const claimsApiKey = import.meta.env.APP_CLAIMS_API_KEY;
export const ticketInquiryApiKey = import.meta.env.APP_TICKET_INQUIRY_API_KEY;
export const scratchInquiryApiKey = import.meta.env.APP_SCRATCH_INQUIRY_API_KEY;
export const gatewaySigningKey = import.meta.env.APP_GATEWAY_SIGNING_KEY;
export const directSigningKey = import.meta.env.APP_DIRECT_SIGNING_KEY;
export const voucherLoginPassword = import.meta.env.APP_VOUCHER_LOGIN_PASSWORD;
