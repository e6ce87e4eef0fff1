import { A3ServiceManager } from 'site/externalServices/qz/services/a3/A3ServiceManager';
import { AddressValidationServiceManager } from 'site/externalServices/qz/services/v1/AddressValidationServiceManager';
import { CartsServiceManager } from 'site/externalServices/qz/services/v1/CartsServiceManager';
import { DrawGamesServiceManager } from 'site/externalServices/qz/services/v1/DrawGamesServiceManager';
import { EinstantGamesServiceManager } from 'site/externalServices/qz/services/v1/EinstantGamesServiceManager';
import { EinstantsOAuthServiceManager } from 'site/externalServices/qz/services/v1/EinstantsOAuthServiceManager';
import { FavoriteManagers } from 'site/externalServices/qz/services/v1/FavoriteManagers';
import { GamingSystemManager } from 'site/externalServices/qz/services/v1/GamingSystemManager';
import { GeoComplianceServiceManager } from 'site/externalServices/qz/services/v1/GeoComplianceServiceManager';
import { GeoComplyPacketServiceManager } from 'site/externalServices/qz/services/v1/GeoComplyPacketServiceManager';
import { InstantsTicketServiceManager } from 'site/externalServices/qz/services/v1/InstantsTicketServiceManager';
import { InvitationServiceManager } from 'site/externalServices/qz/services/v1/InvitationServiceManager';
import { JackpotsServiceManager } from 'site/externalServices/qz/services/v1/JackpotsServiceManager';
import { LocationsServiceManager } from 'site/externalServices/qz/services/v1/LocationsServiceManager';
import { LoginServiceManager } from 'site/externalServices/qz/services/v1/LoginServiceManager';
import { MobileClaimsServiceManager } from 'site/externalServices/qz/services/v1/MobileClaimsServiceManager';
import { OAuthServiceManager } from 'site/externalServices/qz/services/v1/OAuthServiceManager';
import { PlayerTicketsServiceManager } from 'site/externalServices/qz/services/v1/PlayerTicketsServiceManager';
import { PreferencesServiceManager } from 'site/externalServices/qz/services/v1/PreferencesServiceManager';
import { QuickPickServiceManager } from 'site/externalServices/qz/services/v1/QuickPickServiceManager';
import { SecondChanceServiceManager } from 'site/externalServices/qz/services/v1/SecondChanceServiceManager';
import { ServicesServiceManager } from 'site/externalServices/qz/services/v1/ServicesServiceManager';
import { StatisticsServiceManager } from 'site/externalServices/qz/services/v1/StatisticsServiceManager';
import { SubmissionsServiceManager } from 'site/externalServices/qz/services/v1/SubmissionsServiceManager';
import { SubscriptionsServiceManager } from 'site/externalServices/qz/services/v1/SubscriptionsServiceManager';
import { TicketInquiryServiceManager } from 'site/externalServices/qz/services/v1/TicketInquiryServiceManager';
import { TransactionsServiceManager } from 'site/externalServices/qz/services/v1/TransactionsServiceManager';
import { UpdateVersionServiceManager } from 'site/externalServices/qz/services/v1/UpdateVersionServiceManager';
import { WagersServiceManager } from 'site/externalServices/qz/services/v1/WagersServiceManager';
import { AccountServiceManager } from 'site/externalServices/qz/services/v2/AccountServiceManager';
import { AuthorizedDevicesServiceManager } from 'site/externalServices/qz/services/v2/AuthorizedDevicesServiceManager';
import { GroupPlayServiceManager } from 'site/externalServices/qz/services/v2/GroupPlayServiceManager';
import { LimitsServiceManager } from 'site/externalServices/qz/services/v2/LimitsServiceManager';
import { LoyaltyServiceManager } from 'site/externalServices/qz/services/v2/LoyaltyServiceManager';
import { NotificationsServiceManager } from 'site/externalServices/qz/services/v2/NotificationsServiceManager';
import { OrdersServiceManager } from 'site/externalServices/qz/services/v2/OrdersServiceManager';
import { PasswordServiceManager } from 'site/externalServices/qz/services/v2/PasswordServiceManager';
import { PaymentOptionsServiceManager } from 'site/externalServices/qz/services/v2/PaymentOptionsServiceManager';
import { PaymentSourcesServiceManager } from 'site/externalServices/qz/services/v2/PaymentSourcesServiceManager';
import { PersonalInfoServiceManager } from 'site/externalServices/qz/services/v2/PersonalInfoServiceManager';
import { PlayerServiceManager } from 'site/externalServices/qz/services/v2/PlayerServiceManager';
import { ProfileServiceManager } from 'site/externalServices/qz/services/v2/ProfileServiceManager';
import { SecurityServiceManager } from 'site/externalServices/qz/services/v2/SecurityServiceManager';

/**
 * What the app can ask of the lottery's services, a line for each client (`...WagersServiceManager`). An operation that
 * goes by another name here, or alone of its client, has a line of its own. The list is the platform's: some operations
 * have no caller yet.
 */
export const services = {
  ...OAuthServiceManager,
  ...EinstantsOAuthServiceManager,
  ...LoginServiceManager,
  ...PlayerServiceManager,
  ...SecurityServiceManager,
  ...PasswordServiceManager,
  ...ServicesServiceManager,
  ...PersonalInfoServiceManager,
  ...ProfileServiceManager,
  ...PaymentSourcesServiceManager,
  ...PaymentOptionsServiceManager,
  ...LimitsServiceManager,
  ...LoyaltyServiceManager,
  ...InvitationServiceManager,
  ...GeoComplyPacketServiceManager,
  ...GeoComplianceServiceManager,
  ...PreferencesServiceManager,
  ...NotificationsServiceManager,
  ...AddressValidationServiceManager,
  ...UpdateVersionServiceManager,

  getPlayerAccount: AccountServiceManager.getPlayerAccount,
  transferFunds: AccountServiceManager.transferFunds,

  getDeviceData: AuthorizedDevicesServiceManager.getDeviceData,
  getAuthorizedDevices: AuthorizedDevicesServiceManager.getDevices,
  updateAuthorizedDevice: AuthorizedDevicesServiceManager.updateDevice,
  removeAuthorizedDevice: AuthorizedDevicesServiceManager.removeDevice,
  setFingerprintCredentialsAfterNextLogin: AuthorizedDevicesServiceManager.setFingerprintCredentialsAfterNextLogin,

  ...DrawGamesServiceManager,
  getDrawGameTimeDifferenceBetweenHost: DrawGamesServiceManager.getTimeDifferenceBetweenHost,
  ...WagersServiceManager,
  getWagerIdempotencyRequestId: GamingSystemManager.getRequestId,
  ...QuickPickServiceManager,
  ...StatisticsServiceManager,
  ...JackpotsServiceManager,
  ...LocationsServiceManager,
  ...CartsServiceManager,
  ...OrdersServiceManager,
  ...SubscriptionsServiceManager,
  ...FavoriteManagers,
  ...TransactionsServiceManager,
  createGroupPlay: GroupPlayServiceManager.createGroupPlay,

  ...EinstantGamesServiceManager,
  ...InstantsTicketServiceManager,
  ...TicketInquiryServiceManager,
  getPlayerTickets: PlayerTicketsServiceManager.getTickets,
  getPlayerTicket: PlayerTicketsServiceManager.getTicket,
  getPlayerTicketInfo: PlayerTicketsServiceManager.getTicketInfo,
  savePlayerTicket: PlayerTicketsServiceManager.saveTicket,
  removePlayerTicket: PlayerTicketsServiceManager.removeTicket,
  updatePlayerTicketSecondChanceOption: PlayerTicketsServiceManager.updateTicketSecondChanceOptions,
  ...SubmissionsServiceManager,
  ...SecondChanceServiceManager,
  ...A3ServiceManager,
  ...MobileClaimsServiceManager,
};
