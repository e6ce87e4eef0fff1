// Not in MobileConfig: that record is handed to every template and to the host application.
export const claimsApiKey = import.meta.env.APP_CLAIMS_API_KEY;
export const ticketInquiryApiKey = import.meta.env.APP_TICKET_INQUIRY_API_KEY;
