import {
  AirplaneTakeOffRegular,
  ArrowUndoRegular,
  BriefcaseMedicalRegular,
  BuildingPeopleRegular,
  CheckmarkCircleRegular,
  CircleRegular,
  ClockRegular,
  DismissCircleRegular,
  ErrorCircleRegular,
  LeafOneRegular,
  MoneyRegular,
  PeopleTeamRegular,
  PersonRegular,
  PersonStarRegular,
  SyringeRegular,
  TaskListLtrRegular,
  VehicleCarRegular,
  WalletRegular,
} from "@fluentui/react-icons";
import type { PaletteColor } from "#common/kinds.ts";
import type { LeaveAccrualHistoryAction } from "#common/records/leaveBalance.ts";
import type { LeaveIconName } from "#common/records/leavePolicy.ts";
import type { LeaveRequestStatus } from "#common/records/leaveRequest.ts";
import type { IconComponent } from "#core/feature.ts";

/** Icons of leave types, approval steps and rules; types can use any of them. */
export const leaveIcons: Record<LeaveIconName, IconComponent> = {
  circle: CircleRegular,
  localHospital: BriefcaseMedicalRegular,
  timeToLeave: VehicleCarRegular,
  accountBalanceWallet: WalletRegular,
  flight: AirplaneTakeOffRegular,
  localAtm: MoneyRegular,
  selfImprovement: LeafOneRegular,
  vaccines: SyringeRegular,
  supervisor: PersonStarRegular,
  groupHead: PeopleTeamRegular,
  departmentHead: BuildingPeopleRegular,
  particular: PersonRegular,
  rule: TaskListLtrRegular,
};
export const defaultLeaveIcon = leaveIcons.circle;

/** Returns the icon of a leave type; types of older companies may have none. */
export const leaveIconOf = (type?: { icon?: string | null } | null): IconComponent =>
  leaveIcons[type?.icon as LeaveIconName] ?? defaultLeaveIcon;

/** Icons and colours of the statuses of requests and approvals. Some servers also have requests that could not be processed ("error"). */
export const leaveRequestStatusStyles: Record<LeaveRequestStatus | "error", { icon: IconComponent; color: PaletteColor }> = {
  pending: { icon: ClockRegular, color: "orange" },
  approved: { icon: CheckmarkCircleRegular, color: "lime" },
  rejected: { icon: DismissCircleRegular, color: "red" },
  canceled: { icon: ArrowUndoRegular, color: "orange" },
  error: { icon: ErrorCircleRegular, color: "red" },
};

/** Some servers also have entries for approved requests. */
export const leaveAccrualHistoryColors: Record<LeaveAccrualHistoryAction | "approved", PaletteColor> = {
  auto: "gray",
  first: "green",
  adjustment: "orange",
  transfer: "orange",
  request: "blue",
  approved: "green",
  rejected: "red",
  withdrawal: "orange",
  change_policy: "red",
  delete: "red",
};
