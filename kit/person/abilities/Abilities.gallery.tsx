/*
 * Demonstrates the editor and the read-only box for abilities with local sample skills.
 * `abilitiesField` builds the editor from pickers over `skills` and a lookup of their levels, so
 * no requests are needed. The box gets its own entries, since it expects names and colors instead
 * of ids.
 */
import { CardBox } from "../../card/CardBox.tsx";
import { GalleryForm } from "../../form/GalleryForm.tsx";
import { gallery } from "../../gallery/gallery.ts";
import { localRecords } from "../../select/localRecords.ts";
import { recordPickers } from "../../select/recordPickers.tsx";
import { AbilitiesBox } from "./AbilitiesBox.tsx";
import { abilitiesField } from "./abilitiesField.tsx";

/**
 * The number of levels falls from three to none, and the last entry also has a long name to test
 * the layout.
 */
const skills = [
  { id: "sql", name: "SQL", levels: ["Expert", "Confident", "Basics"] },
  { id: "react", name: "React", levels: ["Leads others", "Works alone"] },
  { id: "figma", name: "Figma", levels: ["Every day"] },
  { id: "talks", name: "Talks at conferences about engineering, hiring and remote work", levels: [] },
];
/**
 * Matched to the levels by index, so a skill can have at most three colored levels.
 */
const colors = ["lime", "sky", "no_color"];
/**
 * Derives the ids from the position: "sql" has the levels "sql-0" to "sql-2". An unknown or
 * missing id gives an empty list.
 */
const levelsOf = (id?: string) =>
  (skills.find((skill) => skill.id === id)?.levels ?? []).map((name, index) => ({ id: `${id}-${index}`, name, color: colors[index] }));

const Skills = abilitiesField({
  feature: "skills",
  one: "Skill",
  many: "Skills",
  property: "skillId",
  pickers: recordPickers({ texts: "skills:components", one: "skill", many: "skills", hooks: localRecords(() => skills) }),
  // The sample data never changes, so there is nothing to subscribe to and the current id can be
  // ignored.
  useLevels: () => levelsOf,
});

/**
 * "sql-1" is the second level, "Confident". The other skill has no levels, so its level field is
 * disabled.
 */
const savedSkills = [
  { skillId: "sql", rangeId: "sql-1" },
  { skillId: "talks", rangeId: null },
];
const Editor = () => (
  <GalleryForm defaultValues={{ skills: savedSkills, none: [] }}>
    <div className="flex min-w-0 flex-col gap-2 md:col-span-full">
      <CardBox title="Skills">
        <Skills markDirty />
      </CardBox>
      <CardBox title="Nothing yet">
        <Skills name="none" />
      </CardBox>
    </div>
  </GalleryForm>
);

const Box = () => (
  <AbilitiesBox
    title="Skills"
    notSelected="Not selected"
    list={[
      { name: "SQL", level: { name: "Expert", color: "lime" } },
      { name: "Figma", level: { name: "Every day", color: "no_color" } },
      { name: skills[3]!.name, level: { name: "Has been on many stages by now", color: "purple" } },
      { name: "React" },
    ]}
  />
);

export default gallery("What a person can do", { Editor, Box });
