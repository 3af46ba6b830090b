import { createContext, use } from "react";
import { canWrite } from "#common/permissions/parts.ts";
import type { Permission } from "#common/permissions/index.ts";
import { outranks } from "#common/permissions/roles.ts";
import { userParts } from "#common/permissions/userParts.ts";
import type { FormMode } from "#core/entity/itemPart.ts";
import type { Employee } from "#core/records/employee.ts";
import type { PeopleSection } from "#core/people.ts";
import { can, type PermissionQuery } from "#core/session/can.ts";

/** The employee in the form, and what the user may do. */
export type FormAccess = {
  /** Section that contains the form: the employees or the user's own profile. */
  section: PeopleSection;
  /** Translation namespace. */
  words: "users" | "users.own";
  mode: FormMode;
  /** The employee to edit or copy. */
  item?: Employee | null;
  /** Whether the form creates an employee, possibly as a copy. */
  isNew: boolean;
  isOwn: boolean;
  /** Whether the employee has more permissions than the user, who may not change the account then. */
  isMightier: boolean;
  /** Whether the company uses tags for employees. */
  hasTags: boolean;
  can: (query: PermissionQuery) => boolean;
  /** Whether the user may edit a field. */
  canEdit: (property: string) => boolean;
};

/** Permissions for fields that are not part of the record. */
const commands: Record<string, Permission> = {
  isInvite: "users.other.invite",
  newPassword: "users.other.password",
  sendChangePasswordEmail: "users.other.password",
};
/** Fields about the dismissal, which cannot be set for a new employee. */
const leaving = ["dismissalDate", "dismissalType", "dismissalComment"];
/** Fields that cannot be changed for the owner. */
const ofStaff = ["roleId", "status", "testPeriod", ...leaving];

type Viewer = { id: string | null; permissions: string[] };

/** Fields that everybody who may add employees can set for a new one. */
const named = ["firstName", "lastName", "middleName", "email", "isTmpPassword"];

type Form = Pick<FormAccess, "mode" | "item" | "hasTags"> & { section?: PeopleSection };

export function accessOf(viewer: Viewer, { section = "users", mode, item, hasTags }: Form): FormAccess {
  const isNew = mode !== "edit";
  const isOwn = !isNew && !!item && item.id === viewer.id;
  const held: readonly string[] = (!isNew && item?.role?.permissions) || [];
  const holds = (query: PermissionQuery) => can(viewer.permissions, query);
  const canWritePart = (property: string) => {
    const part = userParts.find(({ properties }) => properties.includes(property));
    return !!part && canWrite(part, isOwn, (keys) => holds({ required: [...keys], compare: "some" }));
  };
  const isOwner = held.includes("owner");
  const isMightier = outranks(held, viewer.permissions);
  const closed = [
    ...(isNew ? leaving : []),
    ...(isOwner ? ofStaff : []),
    ...(isMightier || (isOwner && !holds("owner")) ? ["roleId", "hireDate"] : []),
    ...(isMightier ? ["status", ...leaving] : []),
  ];
  return {
    section,
    words: section === "profile" ? "users.own" : "users",
    mode,
    item,
    isNew,
    isOwn,
    isMightier,
    hasTags,
    can: holds,
    canEdit(property) {
      const command = commands[property];
      if (command) return !isOwn && holds(command);
      if (property === "candidateId" && !holds("candidates.information.main.read")) return false;
      if (property === "fieldGroups") return (section === "profile" || holds("fields.module.read")) && canWritePart("fieldsValues");
      if (closed.includes(property)) return false;
      return canWritePart(property) || (isNew && named.includes(property) && holds("users.module.write"));
    },
  };
}

export const choosesRole = ({ canEdit, can }: FormAccess) => canEdit("roleId") && can("roles.module.read");

export const FormAccessContext = createContext<FormAccess>(undefined!);
export const useFormAccess = () => use(FormAccessContext);
