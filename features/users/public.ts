export {
  useUsersAnniversaryCalendar,
  useUsersBirthDateCalendar,
  useUsersTimeOffCalendar,
  type TimeOffEmployee,
} from "./calendars.ts";
export { dayMonthLabel } from "./dayMonthLabel.ts";
export { useUsersSettings } from "./names.ts";
export { useUsersOwner } from "./owner.ts";
export { UsersMultiSelectField, UsersSelectButton, UsersSingleSelectField } from "./pickers.tsx";
export { userStatusStyles } from "./statusStyles.ts";
export { useToday } from "./useToday.ts";
export { useUserById, useUsersSelect, useUsersSelectByFilter } from "./store.ts";
export { AddressInfoBox as addressInfoBox } from "./profile/AddressInfoBox.tsx";
export { LeadersInfoBox as leadersInfoBox } from "./profile/LeadersInfoBox.tsx";
export { UsersAvatarBox } from "./profile/UsersAvatarBox.tsx";
export { UsersJobInfoBox } from "./profile/UsersJobInfoBox.tsx";
export { UsersMainInfoBox } from "./profile/UsersMainInfoBox.tsx";
export { UsersStatusInfoBox } from "./profile/UsersStatusInfoBox.tsx";
export { UsersTestPeriodRow } from "./profile/UsersTestPeriodRow.tsx";
export { UsersStatusFilter, UsersTestPeriodFilter } from "./list/choiceFilters.tsx";
