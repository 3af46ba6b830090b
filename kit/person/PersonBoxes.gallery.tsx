/*
 * Shows the read-only boxes of a person's lists in three gallery states: with entries, with
 * nothing to show, and while loading. The entries come from the shared sample person, extended
 * here with incomplete ones.
 */
import { PersonHeartRegular } from "@fluentui/react-icons";
import { gallery } from "../gallery/gallery.ts";
import { AdditionalContactBox } from "./AdditionalContactBox.tsx";
import { ChildBox } from "./ChildBox.tsx";
import { EducationBox } from "./EducationBox.tsx";
import { ExperienceBox } from "./ExperienceBox.tsx";
import { children, contacts, educations, experiences, portfolios } from "./gallery/daria.ts";
import { PortfolioBox } from "./PortfolioBox.tsx";

/**
 * The first entry has an end but no start, the second has no dates at all.
 */
const moreExperiences = [
  { company: "Ferry Works", position: "Trainee", endDate: "2018-05-31" },
  { company: "Own studio", position: "Owner" },
];

/**
 * Ivan's icon key "lost" has no counterpart in `icons`, which maps "female" alone, so his row
 * covers an unknown key.
 */
const Record = () => (
  <div className="grid max-w-[696px] gap-2">
    <AdditionalContactBox list={contacts} />
    <PortfolioBox list={portfolios} />
    <ExperienceBox list={[...experiences, ...moreExperiences]} />
    <EducationBox list={[...educations, { university: "Evening school of Odesa", specialty: "Drawing" }]} />
    <ChildBox list={[...children, { name: "Ivan", gender: { name: "Male", icon: "lost" } }]} icons={{ female: PersonHeartRegular }} />
  </div>
);

/**
 * Covers the different forms of nothing: a blank value, an empty array, an omitted prop and null.
 */
const Nothing = () => (
  <div aria-label="Boxes" role="group">
    <AdditionalContactBox list={[{ type: "other", value: "" }]} />
    <ExperienceBox list={[]} />
    <EducationBox />
    <ChildBox list={null} />
  </div>
);

const Loading = () => <EducationBox list={educations} status="loading" />;

export default gallery("A person's lists on a page", { Record, Nothing, Loading });
