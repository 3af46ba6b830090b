/*
 * Draws one row of a form's list of publications. The row holds no values itself: it derives the
 * form paths of its two fields from the list name and the index, and passes removal on to
 * `DynamicArrayRow`. It is memoized, so it skips a parent's render only while its props stay
 * identical, `removeHandler` included.
 */
import { memo } from "react";
import { useTranslation } from "react-i18next";
import { DynamicArrayRow } from "#kit/editors/DynamicArrayRow.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { PlatformsSingleSelectField } from "./pickers.ts";

type PlatformsGroupFieldRowProps = {
  /** Name of the list in the form. */
  rootName: string;
  /**
   * Position in the list, counted from 0; without it the row edits the first element.
   */
  index?: number;
  /** Called after the user has confirmed the removal. */
  removeHandler: (index: number) => void;
  className?: string;
  markDirty?: boolean;
};

const texts = "platforms:components.platformGroupField";

/** Edits a publication of a vacancy: the platform and the link. */
export const PlatformsGroupFieldRow = memo(function PlatformsGroupFieldRow(props: PlatformsGroupFieldRowProps) {
  const { rootName, index = 0, removeHandler, className = "", markDirty } = props;
  const { t } = useTranslation("platforms");
  // For `platformsVacancies` and index 1 the fields are `platformsVacancies.1.platformId` and
  // `platformsVacancies.1.link`. After a removal the later rows get new indexes, and so new paths.
  const path = `${rootName}.${index}`;
  return (
    <DynamicArrayRow
      index={index}
      onRemove={removeHandler}
      removeText={t(`${texts}.tooltip.delete`)}
      removeButtonClassName="sm:mt-5"
      className={`max-sm:rounded-md max-sm:border max-sm:border-line max-sm:p-3 ${className}`}
      content={() => (
        <div className="grid gap-3 sm:grid-cols-[minmax(0,1fr)_minmax(0,2fr)]">
          <PlatformsSingleSelectField name={`${path}.platformId`} required autoload={false} markDirty={markDirty} />
          <InputTextField
            name={`${path}.link`}
            label={t(`${texts}.link.label`)}
            placeholder={t(`${texts}.link.placeholder`)}
            markDirty={markDirty}
          />
        </div>
      )}
    />
  );
});
