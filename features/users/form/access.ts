import { createContext, use } from "react";
import { canWrite } from "#common/permissions/recordSections.ts";
import type { Permission } from "#common/permissions/index.ts";
import { outranks } from "#common/permissions/roles.ts";
import { userSections } from "#common/permissions/userSections.ts";
import type { FormMode } from "#core/entity/itemSlice.ts";
import type { Employee } from "#core/records/employee.ts";
import type { PeopleSection } from "#core/people.ts";
import { can, type PermissionQuery } from "#core/session/can.ts";

/** The employee in the form, and what the user may do. */
export type FormAccess = {
  /** Section that contains the form: the employees or the user's own profile. */
  section: PeopleSection;
  /** Translation namespace. */
  namespace: "users" | "users.own";
  mode: FormMode;
  /** The employee to edit or copy. */
  item?: Employee | null;
  /** Whether the form creates an employee, possibly as a copy. */
  isNew: boolean;
  isOwn: boolean;
  /** Whether the employee has more permissions than the user, who may not change the account then. */
  employeeHasMorePermissions: boolean;
  /** Whether the company uses tags for employees. */
  hasTags: boolean;
  can: (query: PermissionQuery) => boolean;
  /** Whether the user may edit a field. */
  canEdit: (property: string) => boolean;
};

/** Permissions for fields that are not part of the record. */
const extraFieldPermissions: Record<string, Permission> = {
  isInvite: "users.other.invite",
  newPassword: "users.other.password",
  sendChangePasswordEmail: "users.other.password",
};
/** Fields about the dismissal, which cannot be set for a new employee. */
const dismissalFields = ["dismissalDate", "dismissalType", "dismissalComment"];
/** Fields that cannot be changed for the owner. */
const lockedForOwner = ["roleId", "status", "testPeriod", ...dismissalFields];

type Viewer = { id: string | null; permissions: string[] };

/** Fields that everybody who may add employees can set for a new one. */
const basicFields = ["firstName", "lastName", "middleName", "email", "isTmpPassword"];

type Form = Pick<FormAccess, "mode" | "item" | "hasTags"> & { section?: PeopleSection };

export function accessOf(viewer: Viewer, { section = "users", mode, item, hasTags }: Form): FormAccess {
  const isNew = mode !== "edit";
  const isOwn = !isNew && !!item && item.id === viewer.id;
  // the own profile has no role
  const editedPermissions: readonly string[] | undefined = isOwn ? viewer.permissions : item?.role?.permissions;
  const itemPermissions = (!isNew && editedPermissions) || [];
  const hasPermission = (query: PermissionQuery) => can(viewer.permissions, query);
  const canWriteProperty = (property: string) => {
    const userSection = userSections.find(({ properties }) => properties.includes(property));
    return !!userSection && canWrite(userSection, isOwn, (keys) => hasPermission({ required: [...keys], compare: "some" }));
  };
  const isOwner = itemPermissions.includes("owner");
  const employeeHasMorePermissions = outranks(itemPermissions, viewer.permissions);
  const isViewerOwner = hasPermission("owner");
  const lockedFields = [
    ...(isNew ? dismissalFields : []),
    ...(isOwner ? lockedForOwner : []),
    ...(isOwner && !isViewerOwner ? ["hireDate"] : []),
    ...(employeeHasMorePermissions ? ["roleId", "hireDate", "status", ...dismissalFields] : []),
  ];
  return {
    section,
    namespace: section === "profile" ? "users.own" : "users",
    mode,
    item,
    isNew,
    isOwn,
    employeeHasMorePermissions,
    hasTags,
    can: hasPermission,
    canEdit(property) {
      const permission = extraFieldPermissions[property];
      if (permission) return !isOwn && !employeeHasMorePermissions && hasPermission(permission);
      if (property === "candidateId" && !hasPermission("candidates.information.main.read")) return false;
      if (property === "fieldGroups")
        return (section === "profile" || hasPermission("fields.module.read")) && canWriteProperty("fieldsValues");
      if (lockedFields.includes(property)) return false;
      return canWriteProperty(property) || (isNew && basicFields.includes(property) && hasPermission("users.module.write"));
    },
  };
}

export const canSelectRole = ({ canEdit, can }: FormAccess) => canEdit("roleId") && can("roles.module.read");

export const FormAccessContext = createContext<FormAccess>(undefined!);
export const useFormAccess = () => use(FormAccessContext);
