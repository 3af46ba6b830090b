/*
 * Shows leave types in the general dictionary list, with the leave icon component drawing their
 * icons.
 */
import { DictionaryListPage } from "#kit/dictionary/DictionaryListPage.tsx";
import { LeaveTypeIcon } from "../LeaveType.tsx";
import { leaveTypes } from "../store.ts";

export const LeavePolicyTypesListPage = () => <DictionaryListPage of={leaveTypes} icon={LeaveTypeIcon} />;
