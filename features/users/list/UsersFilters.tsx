import type { FieldValues } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useCan } from "#core/session/useAuth.ts";
import { DepartmentsMultiSelectField } from "#features/departments/public.ts";
import { EmploymentsFilter } from "#features/employments/public.ts";
import { LanguagesMultiSelectField } from "#features/languages/public.ts";
import { LevelsMultiSelectField } from "#features/levels/public.ts";
import { LocationsMultiSelectField } from "#features/locations/public.ts";
import { PositionsMultiSelectField } from "#features/positions/public.ts";
import { RolesMultiSelectField } from "#features/roles/public.ts";
import { SkillsMultiSelectField } from "#features/skills/public.ts";
import { TagsMultiSelectField } from "#features/tags/public.ts";
import type { FilterRoom } from "#kit/list/FilterForm.tsx";
import { AdditionalContactMultiSelectField } from "#kit/person/AdditionalContactMultiSelectField.tsx";
import { SectionFilters } from "#kit/section/SectionFilters.tsx";
import { users } from "../store.ts";
import { useMayRead } from "../useMayRead.ts";
import { UsersStatusFilter, UsersTestPeriodFilter } from "./choiceFilters.tsx";

const empty = {
  departmentIds: [],
  roleIds: [],
  languageIds: [],
  skillIds: [],
  tagIds: [],
  positionIds: [],
  levelIds: [],
  employmentIds: [],
  contactType: [],
  status: "",
  testPeriod: "",
  locationIds: [],
};

/** Each filter is for those who may read what it goes by. */
function Fields({ remain, isOff }: FilterRoom<FieldValues>) {
  const { t } = useTranslation("users");
  const can = useCan();
  const mayRead = useMayRead("");
  const several = { variant: "standard", max: remain, maxWithSelected: true, disabledIfNoMax: true } as const;
  const one = (name: "status" | "testPeriod") => ({ name, variant: "standard", isClearable: true, disabled: isOff(name) }) as const;
  return (
    <>
      {can("departments.module.read") && <DepartmentsMultiSelectField {...several} name="departmentIds" />}
      {can("roles.module.read") && mayRead("roleId") && <RolesMultiSelectField {...several} name="roleIds" />}
      {mayRead("languages") && <LanguagesMultiSelectField {...several} name="languageIds" />}
      {can("skills.module.read") && mayRead("skills") && <SkillsMultiSelectField {...several} name="skillIds" />}
      {can("tags.module.read") && mayRead("tags") && <TagsMultiSelectField {...several} name="tagIds" application="users" />}
      {can("positions.module.read") && <PositionsMultiSelectField {...several} name="positionIds" />}
      {can("levels.module.read") && mayRead("levelId") && <LevelsMultiSelectField {...several} name="levelIds" />}
      {can("employments.module.read") && mayRead("employmentId") && <EmploymentsFilter {...several} />}
      {mayRead("contacts") && (
        <AdditionalContactMultiSelectField {...several} label={t("users:components.filters.dropdownLabel.contactType")} />
      )}
      <UsersStatusFilter {...one("status")} />
      {mayRead("testPeriod") && <UsersTestPeriodFilter {...one("testPeriod")} />}
      {can({ required: ["locations.module.self.read", "users.location.other.read"] }) && (
        <LocationsMultiSelectField {...several} maxWithSelected={false} name="locationIds" />
      )}
    </>
  );
}
const filters = { empty, fields: (room: FilterRoom<FieldValues>) => <Fields {...room} /> };

/** The panel that narrows the list of people. */
export const UsersFilters = () => <SectionFilters of={users} filters={filters} />;
