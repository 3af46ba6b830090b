/*
 * Shows a complete list page with search, a filter panel, a view switcher and a menu of commands.
 * One `records` object connects the parts: the page takes it as its data, the filter form reads
 * and updates its filters, and `listTools` receives it for the menu entries. Control of the panel
 * goes the other way: the page hands `toggleFilter` to `tools`, which passes it on to the menu.
 */
import { ContactCard20Regular, Money20Regular, PeopleTeam20Regular, Send20Regular } from "@fluentui/react-icons";
import { useState } from "react";
import { InputSelectField } from "../form/InputSelectField.tsx";
import { gallery } from "../gallery/gallery.ts";
import { ActionsMenu } from "../menu/ActionsMenu.tsx";
import { FilterForm } from "./FilterForm.tsx";
import { card, columns } from "./gallery/people.tsx";
import { useEmployees } from "./gallery/useEmployees.ts";
import { ListPage } from "./ListPage.tsx";
import { listTools } from "./listTools.tsx";
import { ViewSwitcher } from "./ViewSwitcher.tsx";

const urlOf = ({ id }: { id: string }) => `/users/${id}`;
/**
 * Value and label are the same text, so the option shown as "Recruiter" also has the value
 * "Recruiter".
 */
const roles = ["Employee", "Team lead", "Recruiter", "HR manager"].map((role) => ({ value: role, label: role }));
const views = [
  { value: "main", icon: PeopleTeam20Regular },
  { value: "payroll", icon: Money20Regular },
  { value: "contacts", icon: ContactCard20Regular },
];

function Employees() {
  const records = useEmployees();
  // The initial value has to match the `value` of an entry in `views`.
  const [view, setView] = useState("main");
  // The wrapper limits the page to the window's height less 120 pixels, such as 680 in a window of
  // 800. In the filter form, `isDisabled` locks the role only while it is empty and no more filter
  // values fit, so a role that is already set can still be cleared.
  return (
    <div className="-mx-6 h-[calc(100dvh-120px)]">
      <ListPage
        title="Employees"
        records={records}
        searchPlaceholder="Search employees"
        columns={columns}
        card={card}
        url={urlOf}
        filter={{
          title: "Filter",
          panel: (
            <FilterForm filters={records.filters} onChange={records.updateFilters} defaultValues={{ role: "" }} resetLabel="Reset">
              {({ isDisabled }) => (
                <InputSelectField
                  name="role"
                  label="Role"
                  placeholder="Select role"
                  variant="standard"
                  isClearable
                  options={roles}
                  disabled={isDisabled("role")}
                />
              )}
            </FilterForm>
          ),
        }}
        tools={(toggleFilter) => (
          <>
            <ViewSwitcher list={views} currentView={view} handleChangeView={setView} tooltip="View selection" />
            <ActionsMenu
              color="white"
              items={[
                { type: "url", text: "Company map", icon: <PeopleTeam20Regular />, url: () => "/users/company-map" },
                // `separate`: a button of its own in windows of this width or more, otherwise an entry of the menu
                { type: "action", text: "Invite employee", tooltip: "Invite employee", icon: <Send20Regular />, separate: "md" },
                ...listTools({
                  list: records,
                  filter: "Toggle filter panel",
                  reload: "Reload employees list",
                  add: "Add employee",
                  onFilter: toggleFilter,
                  addUrl: "/users/new",
                }),
              ]}
            />
          </>
        )}
      />
    </div>
  );
}

export default gallery("The page of a list", { Employees });
