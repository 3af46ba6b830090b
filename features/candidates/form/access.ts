import { createContext, use } from "react";
import { candidateSections, hiringSections } from "#common/permissions/candidateSections.ts";
import type { Permission } from "#common/permissions/index.ts";
import { canWrite } from "#common/permissions/recordSections.ts";
import type { FormMode } from "#core/entity/itemSlice.ts";
import { can, type PermissionQuery } from "#core/session/can.ts";
import type { CandidateEntry } from "../store.ts";

/** The candidate in the form, and what the user may do. */
export type FormAccess = {
  /** The candidate to edit or copy. */
  item?: CandidateEntry | null;
  /** Whether the form creates a candidate, possibly as a copy. */
  isNew: boolean;
  /** Whether the form is in a dialog on a vacancy's board. */
  isOnBoard: boolean;
  can: (query: PermissionQuery) => boolean;
  /** Whether the user may edit a field. */
  canEdit: (property: string) => boolean;
};

const sections = [...candidateSections, ...hiringSections];
/** Fields whose names differ from the record's properties. */
const propertyNames: Record<string, string> = {
  fieldGroups: "fieldsValues",
  recruiterIds: "usersCandidates",
  vacancies: "linkedVacancies",
};
/** Permissions to read the options of a field. */
const requiredPermissions: Record<string, Permission[]> = {
  skills: ["skills.module.read"],
  tags: ["tags.module.read"],
  fieldGroups: ["fields.module.read"],
  vacancies: ["vacancies.module.read", "steps.module.read", "employments.module.read"],
};

type Viewer = { permissions: string[] };
type FormTarget = { mode: FormMode; item?: CandidateEntry | null; isOnBoard?: boolean };

export function accessOf({ permissions }: Viewer, { mode, item, isOnBoard = false }: FormTarget): FormAccess {
  const isNew = mode !== "edit";
  const hasPermission = (query: PermissionQuery) => can(permissions, query);
  return {
    item,
    isNew,
    isOnBoard,
    can: hasPermission,
    canEdit(property) {
      // the status can be set when creating a candidate, also without the permission for its section
      if (property === "status" && isNew && hasPermission("candidates.create")) return true;
      const section = sections.find(({ properties }) => properties.includes(propertyNames[property] ?? property));
      // candidates have no account, so nobody edits their own record here
      const isOwnRecord = false;
      const canChange = !!section && canWrite(section, isOwnRecord, (keys) => hasPermission({ required: [...keys], compare: "some" }));
      return canChange && hasPermission({ required: requiredPermissions[property] ?? [] });
    },
  };
}

export const FormAccessContext = createContext<FormAccess>(undefined!);
export const useFormAccess = () => use(FormAccessContext);
