/*
 * Shows the editors of a person's lists inside gallery forms. One example is filled from the
 * shared sample person, one has no values and can be switched to loading, and one limits how many
 * contact types can be selected. The editors get no values as props: they find them in the
 * surrounding `GalleryForm` by field name.
 */
import Button from "@mui/material/Button";
import { useState } from "react";
import { CardBox } from "../card/CardBox.tsx";
import { CardStack } from "../card/CardStack.tsx";
import { GalleryForm } from "../form/GalleryForm.tsx";
import { InputSelectField } from "../form/InputSelectField.tsx";
import { gallery } from "../gallery/gallery.ts";
import { AdditionalContactInfo } from "./AdditionalContactInfo.tsx";
import { AdditionalContactMultiSelectField } from "./AdditionalContactMultiSelectField.tsx";
import { ChildInfo } from "./ChildInfo.tsx";
import { EducationInfo } from "./EducationInfo.tsx";
import { ExperienceInfo } from "./ExperienceInfo.tsx";
import { children, contacts, educations, experiences, portfolios } from "./gallery/daria.ts";
import { PortfolioInfo } from "./PortfolioInfo.tsx";

/**
 * The values have to match the lowercased names in `childValues`: a gender named "Female" becomes
 * "female" and selects the first option, while a child without a gender gets undefined.
 */
const genders = [
  { value: "female", label: "Female" },
  { value: "male", label: "Male" },
];
/**
 * Passed to `ChildInfo` as a component. It is defined at module level to keep its identity; if it
 * were created inside `Empty`, React would remount the fields at each click on the loading button.
 */
const Genders = (props: { name: string; markDirty?: boolean }) => <InputSelectField {...props} label="Gender" options={genders} />;

/** Forms contain the id of the gender instead of its record. */
const childValues = children.map((child) => ({ ...child, gender: child.gender?.name.toLowerCase() }));

/**
 * The editors get no `name`, so the keys of `defaultValues` must equal their default names;
 * `PortfolioInfo`, for example, reads "portfolios".
 */
const Filled = () => (
  <GalleryForm defaultValues={{ contacts, portfolios, children: childValues, educations, experiences }}>
    <CardStack className="min-w-0 md:col-span-full">
      <CardBox title="Additional contacts" collapsible>
        <AdditionalContactInfo markDirty />
      </CardBox>
      <CardBox title="Portfolios" collapsible>
        <PortfolioInfo markDirty />
      </CardBox>
      <CardBox title="Education" collapsible>
        <EducationInfo markDirty />
      </CardBox>
      <CardBox title="Children" collapsible>
        <ChildInfo markDirty GendersSelectField={Genders} timezone="Europe/Kyiv" />
      </CardBox>
      <CardBox title="Work Experience" collapsible>
        <ExperienceInfo markDirty />
      </CardBox>
    </CardStack>
  </GalleryForm>
);

/**
 * The form has no default values, so the editors must cope with lists that are undefined, not just
 * empty.
 */
function Empty() {
  const [isLoading, setLoading] = useState(false);
  // One status drives the five editors together, and the button flips it between the two values.
  const status = isLoading ? "loading" : "success";
  return (
    <GalleryForm>
      <div className="grid min-w-0 gap-5 md:col-span-full">
        <AdditionalContactInfo status={status} />
        <PortfolioInfo status={status} />
        <ChildInfo status={status} GendersSelectField={Genders} />
        <EducationInfo status={status} />
        <ExperienceInfo status={status} />
        <Button onClick={() => setLoading(!isLoading)}>Loading</Button>
      </div>
    </GalleryForm>
  );
}

/** Allows three further types: with `maxWithSelected`, the two selected ones do not count towards `max`. */
const Filter = () => (
  <GalleryForm defaultValues={{ contactType: ["telegram", "phone"] }}>
    <AdditionalContactMultiSelectField max={3} maxWithSelected disabledIfNoMax />
    <AdditionalContactMultiSelectField name="none" max={0} disabledIfNoMax />
  </GalleryForm>
);

export default gallery("A person's lists in a form", { Filled, Empty, Filter });
