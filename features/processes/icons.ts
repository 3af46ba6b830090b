/*
 * Maps the step types, kinds of responsible people and statuses of processes to their icons, and
 * the statuses to colors as well. Each map is a `Record` over its full union, so a new type or
 * status fails type checking until it has an entry here.
 */
import {
  BuildingPeopleRegular,
  CertificateRegular,
  CheckmarkCircleFilled,
  CircleRegular,
  DismissCircleFilled,
  FormRegular,
  PeopleStarRegular,
  PeopleTeamRegular,
  PersonRegular,
  PersonStarRegular,
  RecordFilled,
  TaskListLtrRegular,
  TextTRegular,
} from "@fluentui/react-icons";
import type { PaletteColor, ResponsibleKind } from "#common/kinds.ts";
import type { ProcessTreadType } from "#common/records/process.ts";
import type { ProcessAssignStatus, ProcessTreadStatus } from "#common/records/processAssign.ts";
import type { IconComponent } from "#core/feature.ts";

/**
 * Used where the color carries meaning too. The maps of plain icons leave the color to the
 * component that shows them.
 */
type IconStyle = { icon: IconComponent; color: PaletteColor };

/** Icons of the step types. */
export const treadTypeIcons: Record<ProcessTreadType, IconComponent> = {
  text: TextTRegular,
  form: FormRegular,
  test: CertificateRegular,
  checklist: TaskListLtrRegular,
};

/** Icons for the kinds of responsible people in the form. */
export const responsibleFormIcons: Record<ResponsibleKind, IconComponent> = {
  particular: PersonRegular,
  departmentHead: PeopleStarRegular,
  groupHead: PeopleTeamRegular,
  supervisor: PersonStarRegular,
};

/** Icons for the kinds of responsible people on the page of a template. */
export const responsiblePageIcons: Record<ResponsibleKind, IconComponent> = {
  ...responsibleFormIcons,
  departmentHead: BuildingPeopleRegular,
};

/**
 * Shares its icons and colors with `treadStatusStyles`: "started" looks like a "pending" step and
 * "finished" like a "success" one. Change them together to keep both views consistent.
 */
export const assignStatusStyles: Record<ProcessAssignStatus, IconStyle> = {
  started: { icon: RecordFilled, color: "orange" },
  finished: { icon: CheckmarkCircleFilled, color: "lime" },
};

/**
 * Steps have two more states than processes, "unset" and "failed", each with an icon of its own so
 * that color is not the only difference.
 */
export const treadStatusStyles: Record<ProcessTreadStatus, IconStyle> = {
  success: { icon: CheckmarkCircleFilled, color: "lime" },
  pending: { icon: RecordFilled, color: "orange" },
  unset: { icon: CircleRegular, color: "gray" },
  failed: { icon: DismissCircleFilled, color: "red" },
};
