export { useUsersAnniversaryCalendar, useUsersBirthDateCalendar, useUsersTimeOffCalendar, type TimeOffEmployee } from "./calendars.ts";
export { useUsersOwner } from "./owner.ts";
export { UsersMultiSelectField, UsersSelectButton, UsersSingleSelectField, useSelectUsers } from "./pickers.tsx";
export { userStatusStyles } from "./statusStyles.ts";
/** Form for the user's own profile. */
export { OwnForm } from "./onDemand.ts";
/** Checks whether the user can read single properties of an employee. */
export { useCanRead } from "./useCanRead.ts";
export { useToday } from "#kit/text/useToday.ts";
export { useUrlOfPerson } from "./useUrlOfPerson.ts";
export { useSelectedUsers, useUserById } from "./store.ts";
export { AddressInfoBox } from "./profile/AddressInfoBox.tsx";
export { LeadersInfoBox } from "./profile/LeadersInfoBox.tsx";
export { UsersAvatarBox } from "./profile/UsersAvatarBox.tsx";
export { UsersJobInfoBox } from "./profile/UsersJobInfoBox.tsx";
export { UsersMainInfoBox } from "./profile/UsersMainInfoBox.tsx";
export { UsersTestPeriodRow } from "./profile/UsersTestPeriodRow.tsx";
export { UsersStatusFilter } from "./list/choiceFilters.tsx";
