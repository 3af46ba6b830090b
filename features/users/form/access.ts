import { createContext, use } from "react";
import { canWrite } from "#common/permissions/parts.ts";
import type { Permission } from "#common/permissions/index.ts";
import { outranks } from "#common/permissions/roles.ts";
import { userParts } from "#common/permissions/userParts.ts";
import type { FormMode } from "#core/entity/itemPart.ts";
import type { Employee } from "#core/records/employee.ts";
import type { PeopleSection } from "#core/people.ts";
import { can, type PermissionQuery } from "#core/session/can.ts";

/** Whose form is open, and what the user may do in it. */
export type FormAccess = {
  /** Where it stands: among the employees, or on the own pages, where people find what is theirs alone. */
  section: PeopleSection;
  /** Whose words it speaks. */
  words: "users" | "users.own";
  mode: FormMode;
  /** The employee who is edited or copied. */
  item?: Employee | null;
  /** Nobody has this record yet: it is created, or copied from somebody else's. */
  isNew: boolean;
  isOwn: boolean;
  /** An account with more rights than the user's, which nobody may take over. */
  isMightier: boolean;
  /** The company puts tags on people. */
  hasTags: boolean;
  can: (query: PermissionQuery) => boolean;
  /** Whether a member of the record can be changed here. */
  canEdit: (property: string) => boolean;
};

/** What only forms send, and under which right. */
const commands: Record<string, Permission> = {
  isInvite: "users.other.invite",
  newPassword: "users.other.password",
  sendChangePasswordEmail: "users.other.password",
};
/** Nobody leaves who has not come yet. */
const leaving = ["dismissalDate", "dismissalType", "dismissalComment"];
/** The owner stays, and is not on trial. */
const ofStaff = ["roleId", "status", "testPeriod", ...leaving];

type Viewer = { id: string | null; permissions: string[] };

/** Whoever may add people names them, too, and has them choose a password. */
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
