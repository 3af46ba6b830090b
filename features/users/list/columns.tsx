/*
 * Defines the table columns for each view of the employee list. `columnsOf` puts them together
 * from shared columns, such as name, department and status, and from columns that exist in a
 * single view. A column's `needs` lists the permission keys for its data, and its `content` turns
 * an employee into a cell. Titles are still translation keys at this point, so the module needs no
 * hooks.
 */
import { keysToRead } from "#common/permissions/recordSections.ts";
import { userSections } from "#common/permissions/userSections.ts";
import type { Employee } from "#core/records/employee.ts";
import { statusWidth, type CommonTableColumn } from "#kit/list/columns.ts";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { updatedColumn } from "#kit/section/usualColumns.tsx";
import { UsersTestPeriodRow } from "../profile/UsersTestPeriodRow.tsx";
import { userStatusStyles } from "../statusStyles.ts";
import type { UsersListView } from "../vocabulary.ts";
import { AgeText, DayMonthCell, StatusCell, TenureText } from "./cells.tsx";

/** `title` is a translation key, and `name` the field to sort by. */
export type PeopleColumn = Omit<CommonTableColumn<Employee>, "title"> & { title: string };

/**
 * Takes the keys from the shared section definitions, so a column follows the permissions of the
 * property it shows. The property can differ from the column's name: the role column asks for
 * "roleId".
 */
const permissionsFor = (property: string) => keysToRead(userSections, property);
/**
 * An empty text counts as missing and gives "-", the same as null.
 */
const textCell = (text?: string | null) => (text ? <OverflowText component="span">{text}</OverflowText> : "-");

/**
 * Opens every view. Tags are an option because the views for birthdays and hire dates leave them
 * out even when the company uses them.
 */
const nameColumn = ({ showTags }: { showTags: boolean }): PeopleColumn => ({
  title: "name",
  name: "name",
  type: "text",
  width: "1.8fr",
  className: "py-1",
  noTypography: true,
  // Gives the row the style of the employee's status, the same one that the phone cards use.
  line: ({ status }) => userStatusStyles[status],
  content: (item) => (
    // lets the tags use all available width
    <div className={showTags ? "w-screen max-w-full" : ""}>
      <UsersTestPeriodRow item={item} showTags={showTags} />
    </div>
  ),
});
/**
 * Shared by the payroll and the main view. It names its permission directly, the one that also
 * controls the department on the cards.
 */
const departmentColumn: PeopleColumn = {
  title: "department",
  name: "department",
  type: "text",
  width: { lg: "1fr" },
  needs: ["users.information.job.other.read"],
  content: (item) => textCell(item.department?.name),
};
/**
 * A function and not a constant, since the contacts view shows the status without the invitation
 * date in its tooltip.
 */
const statusColumn = ({ showsInvitationDate }: { showsInvitationDate: boolean }): PeopleColumn => ({
  title: "status",
  name: "status",
  type: "text",
  width: { md: statusWidth },
  content: (item) => <StatusCell item={item} showsInvitationDate={showsInvitationDate} />,
});
const updatedAtColumn: PeopleColumn = updatedColumn({ xl: "1.1fr" });

/** Returns the columns of a view, including the name. */
export function columnsOf(view: UsersListView, showTags: boolean): PeopleColumn[] {
  // The order in each returned array is the order of the columns. Widths given per breakpoint,
  // such as `sm` or `lg`, belong to columns that depend on the screen size, while a plain string
  // applies to all sizes.
  switch (view) {
    case "payroll":
      return [
        nameColumn({ showTags }),
        {
          title: "payroll",
          name: "salary",
          type: "text",
          width: { sm: "1fr" },
          needs: permissionsFor("salary"),
          // Salary "1200" with currency "USD" gives "1200 USD". Without a currency the amount
          // stands alone, and without a salary the cell shows "-".
          content: ({ salary, salaryCurrency }) => (salary ? `${salary} ${salaryCurrency ?? ""}` : "-"),
        },
        departmentColumn,
        statusColumn({ showsInvitationDate: true }),
      ];
    // Both columns come from the birth date and need the same permissions, but they have separate
    // sort fields, "age" and "birth_date".
    case "birthdays":
      return [
        nameColumn({ showTags: false }),
        {
          title: "age",
          name: "age",
          type: "text",
          width: "1fr",
          needs: permissionsFor("birthDate"),
          content: ({ birthDate }) => <AgeText value={birthDate} />,
        },
        {
          title: "birthday",
          name: "birth_date",
          type: "text",
          width: "1fr",
          needs: permissionsFor("birthDate"),
          content: ({ birthDate }) => <DayMonthCell value={birthDate} occasion="birthday" />,
        },
      ];
    // Built like the birthdays view: one hire date gives the time worked so far and the day of the
    // anniversary, each with its own sort field.
    case "hireDate":
      return [
        nameColumn({ showTags: false }),
        {
          title: "tenure",
          name: "tenure",
          type: "text",
          width: "1fr",
          needs: permissionsFor("hireDate"),
          content: ({ hireDate }) => <TenureText value={hireDate} />,
        },
        {
          title: "anniversary",
          name: "anniversary",
          type: "text",
          width: "1fr",
          needs: permissionsFor("hireDate"),
          content: ({ hireDate }) => <DayMonthCell value={hireDate} occasion="anniversary" />,
        },
      ];
    // The phone column has no `name`, so unlike the email it offers no field to sort by.
    case "contacts":
      return [
        nameColumn({ showTags }),
        {
          title: "email",
          name: "email",
          type: "text",
          width: { sm: "1.5fr" },
          needs: permissionsFor("email"),
          content: ({ email }) => textCell(email),
        },
        { title: "phone", type: "text", width: { lg: "1fr" }, needs: permissionsFor("phone"), content: ({ phone }) => textCell(phone) },
        statusColumn({ showsInvitationDate: false }),
        updatedAtColumn,
      ];
    // Handles "main", and also serves as the fallback for a view without its own case.
    default:
      return [
        nameColumn({ showTags }),
        {
          title: "role",
          name: "role",
          type: "text",
          width: { sm: "1fr" },
          needs: permissionsFor("roleId"),
          content: (item) => textCell(item.role?.name),
        },
        departmentColumn,
        statusColumn({ showsInvitationDate: true }),
        updatedAtColumn,
      ];
  }
}
