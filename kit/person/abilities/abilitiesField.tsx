/*
 * Builds an editor component for one kind of ability from its texts, pickers and level lookup. The
 * form holds rows of an entry's id and a `rangeId`; the editor lists them, and its button appends
 * a row for each entry picked. Both the rows and the button watch the selected ids and pass them
 * to the pickers as exclusions. Call the factory at module level: each call creates new component
 * types, so calling it while rendering would remount the editor and lose its state.
 */
import { memo } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { addButtonProps } from "../../editors/AddButton.tsx";
import { LineArrayField } from "../../editors/LineArrayField.tsx";
import { underHeading } from "../../editors/underHeading.ts";
import { ColorSwatch } from "../../form/ColorSwatch.tsx";
import { InputSelectField } from "../../form/InputSelectField.tsx";
import { denseLine, type PersonListProps, type PersonRowProps } from "../personLists.ts";
import type { AbilityKind } from "./ability.ts";

/** Creates the editor for skills or languages: rows with an entry and its level. Each entry can be selected once. */
export function abilitiesField({ feature, one, many, property, pickers, useLevels }: AbilityKind) {
  const { SingleSelectField, SelectButton } = pickers;
  const texts = `${feature}:components`;
  // For skills this gives "skills:components.editSkillsRanges", which contains keys such as
  // "infoText.noSkills" and "buttonLabel.addSkill".
  const editorTexts = `${texts}.edit${many}Ranges`;

  // Reduces the rows to their ids, so a change of level alone leaves the result equal. A list that
  // the form does not have yet counts as empty.
  const useSelectedIds = (name: string): string[] =>
    useWatch({ name, compute: (rows?: Record<string, string>[]) => (rows ?? []).map((row) => row[property]!) });

  const Row = memo(function AbilityRow({ rootName, index, className = "", markDirty }: PersonRowProps) {
    const { t } = useTranslation(feature);
    const { setValue } = useFormContext();
    const path = `${rootName}.${index}`;
    // Read from the form rather than from props, so the memoized row updates when its own entry
    // changes.
    const id: string | undefined = useWatch({ name: `${path}.${property}` });
    const selectedIds = useSelectedIds(rootName);
    // The hook gets the current id to follow changes of its levels, but the function it returns
    // accepts any id. `selectFirstLevel` relies on that to look up an entry that has only just
    // been picked.
    const levelsOf = useLevels(id);
    const levels = levelsOf(id);

    // Keeps the level consistent with the entry, since a `rangeId` belongs to one entry only. In
    // the gallery's data, changing from "sql" to "react" replaces "sql-1" by "react-0"; changing
    // to "talks", which has no levels, stores null.
    function selectFirstLevel(selectedId: string) {
      // `id` is still the entry from the last render, so picking the same entry again keeps the
      // chosen level. `shouldDirty` is needed because `setValue` does not mark a field as changed
      // by default.
      if (selectedId !== id) setValue(`${path}.rangeId`, levelsOf(selectedId)[0]?.id ?? null, { shouldDirty: true });
    }
    return (
      <div className={`${denseLine} ${className}`}>
        <SingleSelectField
          name={`${path}.${property}`}
          label={t(`${texts}.singleSelectField.label`)}
          required
          markDirty={markDirty}
          allowClear={false}
          exclude={selectedIds}
          className={`sm:flex-1 ${underHeading}`}
          onChange={selectFirstLevel}
        />
        <InputSelectField
          name={`${path}.rangeId`}
          label={t(`${texts}.singleSelectField.rangeLabel`)}
          markDirty={markDirty}
          isClearable
          disabled={!levels.length}
          options={levels.map((level) => ({ value: level.id, label: level.name, icon: <ColorSwatch color={level.color ?? ""} /> }))}
          className={`sm:flex-1 ${underHeading}`}
        />
      </div>
    );
  });

  // The feature doubles as the default field name, so the editor for "skills" edits the form value
  // `skills`.
  return function AbilitiesField({ name = feature, status, fieldBoxClasses, className, markDirty = false }: PersonListProps) {
    const { t } = useTranslation(feature);
    // Keeps entries that already have a row out of the button's choices, so that they are not
    // added twice.
    const selectedIds = useSelectedIds(name);
    return (
      <LineArrayField
        {...{ name, className, status }}
        columns={[
          { label: t(`${texts}.singleSelectField.label`), className: "flex-1" },
          { label: t(`${texts}.singleSelectField.rangeLabel`), className: "flex-1" },
          { label: "", className: "w-8" },
        ]}
        emptyText={t(`${editorTexts}.infoText.no${many}`)}
        removeText={t(`${editorTexts}.tooltip.delete${one}`)}
        content={({ index }) => <Row {...{ index, markDirty }} rootName={name} className={fieldBoxClasses} />}
        customButton={({ append, fields }) => (
          <SelectButton
            multi
            showSelectAll={false}
            autoload={false}
            exclude={selectedIds}
            buttonProps={addButtonProps}
            // The focus moves to the level of the first new entry.
            onSelect={(ids: string[]) =>
              append(
                ids.map((id) => ({ [property]: id, rangeId: "" })),
                { focusIndex: fields.length },
              )
            }
          >
            {t(`${editorTexts}.buttonLabel.add${one}`)}
          </SelectButton>
        )}
      />
    );
  };
}
