import { useWatch, type FieldValues, type ResolverResult } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Permission } from "#common/permissions/index.ts";
import type { DateValue } from "#core/dates/dateTime.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { useCan } from "#core/session/useAuth.ts";
import { EmploymentsFilter } from "#features/employments/public.ts";
import { LanguagesMultiSelectField } from "#features/languages/public.ts";
import { LocationsMultiSelectField } from "#features/locations/public.ts";
import { PlatformsMultiSelectField } from "#features/platforms/public.ts";
import { SkillsMultiSelectField } from "#features/skills/public.ts";
import { StepsMultiSelectField } from "#features/steps/public.ts";
import { TagsMultiSelectField } from "#features/tags/public.ts";
import { UsersMultiSelectField } from "#features/users/public.ts";
import { VacanciesMultiSelectField } from "#features/vacancies/public.ts";
import { DateField } from "#kit/form/DateField.tsx";
import { toDay } from "#kit/form/day.ts";
import type { FilterRoom } from "#kit/list/FilterForm.tsx";
import { AdditionalContactMultiSelectField } from "#kit/person/AdditionalContactMultiSelectField.tsx";
import { useMayRead } from "../useMayRead.ts";
import { CandidatesHiringStatusSelectField, CandidatesStatusFilter } from "./choiceFilters.tsx";

const texts = "candidates:components.filters";
const days = ["createdAtFrom", "createdAtTo"] as const;

/** Each filter is for those who may read what it goes by. */
function Fields({ remain, isOff }: FilterRoom<FieldValues>) {
  const { t } = useTranslation("candidates");
  const { timezone } = useTimezone();
  const can = useCan();
  const createdAtFrom: DateValue = useWatch({ name: "createdAtFrom" });
  const mayRead = useMayRead();
  const sees = (member: string, ...keys: Permission[]) => mayRead(member) && can({ required: keys });
  const worded = (name: string) => ({ label: t(`${texts}.${name}.label`), placeholder: t(`${texts}.${name}.placeholder`) });
  const several = { variant: "standard", max: remain, disabledIfNoMax: true, fullWidthOptions: true } as const;
  const more = { ...several, maxWithSelected: true } as const;
  const one = (name: string) => ({ name, variant: "standard", isClearable: true, disabled: isOff(name) }) as const;
  const seesWay = sees("linkedVacancies", "locations.module.self.read");
  return (
    <>
      {sees("linkedVacancies", "vacancies.module.read") && (
        <>
          <VacanciesMultiSelectField {...more} name="vacancyIds" vacancyStatus="all" />
          {mayRead("usersCandidates") && <UsersMultiSelectField {...several} {...worded("recruiter")} name="recruiterIds" recruiter />}
        </>
      )}
      {sees("platformId", "platforms.module.read") && <PlatformsMultiSelectField {...more} name="platformIds" />}
      {seesWay && (
        <>
          <StepsMultiSelectField {...several} {...worded("step")} name="stepIds" />
          <StepsMultiSelectField {...several} {...worded("reachedStep")} name="reachedStepIds" />
          {days.map((name) => (
            <DateField
              key={name}
              {...worded(name)}
              {...{ name, timezone }}
              variant="standard"
              allowClear
              disabled={isOff(name)}
              minDateTime={name === "createdAtTo" ? createdAtFrom : undefined}
            />
          ))}
        </>
      )}
      {seesWay && can("candidates.location.other.read") && <LocationsMultiSelectField {...several} name="locationIds" />}
      <CandidatesStatusFilter {...one("status")} />
      {mayRead("linkedVacancies") && <CandidatesHiringStatusSelectField {...one("hiringStatus")} />}
      {sees("tags", "tags.module.read") && <TagsMultiSelectField {...more} name="tagIds" application="candidates" />}
      {mayRead("languages") && <LanguagesMultiSelectField {...more} name="languageIds" />}
      {sees("skills", "skills.module.read") && <SkillsMultiSelectField {...more} name="skillIds" />}
      {sees("linkedVacancies", "employments.module.read") && <EmploymentsFilter {...more} name="employmentIds" />}
      {mayRead("contacts") && <AdditionalContactMultiSelectField {...more} label={t(`${texts}.dropdownLabel.contactType`)} />}
    </>
  );
}

/** The year 202 is still on its way to 2026, and narrows nothing. */
function dayOf(value: unknown): string | null {
  const day = toDay(value as DateValue);
  return day && day >= "1900" ? day : null;
}

/** Two days stand in their order, or the list stays as it is. */
function inOrder(values: FieldValues): ResolverResult {
  const [from, to] = days.map((name) => dayOf(values[name]));
  if (!from || !to || from <= to) return { values, errors: {} };
  return { values: {}, errors: { createdAtTo: { type: "order", message: `${texts}.createdAtTo.error` } } };
}

/** What narrows the list of candidates. */
export const filters = {
  empty: {
    vacancyIds: [],
    recruiterIds: [],
    platformIds: [],
    stepIds: [],
    reachedStepIds: [],
    createdAtFrom: null,
    createdAtTo: null,
    locationIds: [],
    status: "",
    hiringStatus: "",
    tagIds: [],
    languageIds: [],
    skillIds: [],
    employmentIds: [],
    contactType: [],
  },
  fields: (room: FilterRoom<FieldValues>) => <Fields {...room} />,
  resolver: inOrder,
  toFilters: (values: FieldValues) =>
    Object.fromEntries(
      Object.entries(values)
        .map(([name, value]) => [name, days.includes(name as "createdAtTo") ? dayOf(value) : value])
        .filter(([, value]) => value !== null),
    ),
};
