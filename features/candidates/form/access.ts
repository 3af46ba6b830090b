import { createContext, use } from "react";
import { candidateParts, hiringParts } from "#common/permissions/candidateParts.ts";
import type { Permission } from "#common/permissions/index.ts";
import { canWrite } from "#common/permissions/parts.ts";
import type { FormMode } from "#core/entity/itemPart.ts";
import { can, type PermissionQuery } from "#core/session/can.ts";
import type { CandidateEntry } from "../store.ts";

/** Whose form is open, and what the user may do in it. */
export type FormAccess = {
  /** The candidate who is edited or copied. */
  item?: CandidateEntry | null;
  /** Nobody has this record yet: it is created, or copied from somebody else's. */
  isNew: boolean;
  /** It stands in a dialog of a vacancy's board. */
  isOnBoard: boolean;
  can: (query: PermissionQuery) => boolean;
  /** Whether a member of the form can be changed here. */
  canEdit: (property: string) => boolean;
};

const parts = [...candidateParts, ...hiringParts];
/** What forms call otherwise than records do. */
const names: Record<string, string> = { fieldGroups: "fieldsValues", recruiterIds: "usersCandidates", vacancies: "linkedVacancies" };
/** The dictionaries without which there is nothing to choose from. */
const needs: Record<string, Permission[]> = {
  skills: ["skills.module.read"],
  tags: ["tags.module.read"],
  fieldGroups: ["fields.module.read"],
  vacancies: ["vacancies.module.read", "steps.module.read", "employments.module.read"],
};

type Viewer = { permissions: string[] };
type Opened = { mode: FormMode; item?: CandidateEntry | null; isOnBoard?: boolean };

export function accessOf({ permissions }: Viewer, { mode, item, isOnBoard = false }: Opened): FormAccess {
  const isNew = mode !== "edit";
  const holds = (query: PermissionQuery) => can(permissions, query);
  return {
    item,
    isNew,
    isOnBoard,
    can: holds,
    canEdit(property) {
      // whoever makes a candidate says how it stands with the person
      if (property === "status" && isNew && holds("candidates.create")) return true;
      const part = parts.find(({ properties }) => properties.includes(names[property] ?? property));
      const canChange = !!part && canWrite(part, false, (keys) => holds({ required: [...keys], compare: "some" }));
      return canChange && holds({ required: needs[property] ?? [] });
    },
  };
}

export const FormAccessContext = createContext<FormAccess>(undefined!);
export const useFormAccess = () => use(FormAccessContext);
