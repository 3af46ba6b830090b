import { createContext, use, useMemo, type ComponentProps, type ReactNode } from "react";
import type { FieldValues } from "react-hook-form";
import { CardBox } from "../card/CardBox.tsx";
import { CardStack } from "../card/CardStack.tsx";
import { DraftsSaveButton } from "../drafts/DraftsSaveButton.tsx";
import { CancelButton } from "../page/CancelButton.tsx";
import { FormStrip } from "../page/FormStrip.tsx";
import { ConflictFields } from "./ConflictFields.tsx";
import { FormSaveButton } from "./FormSaveButton.tsx";
import { FormWrapper } from "./FormWrapper.tsx";
import { RequiredFieldsInfo } from "./RequiredFieldsInfo.tsx";
import type { RecordForm } from "./useRecordForm.ts";

/**
 * State of a form for its cards. `fieldsToShow` contains the names of the fields whose cards open, separated by spaces: a new array would
 * re-render all cards with each change of the form.
 */
const CardsContext = createContext({ isLoading: false, fieldsToShow: "" });

/** Card in a form. Shows the loading state, and opens if it contains a conflict or a restored draft. */
export function FormCard(props: ComponentProps<typeof CardBox>) {
  const { isLoading, fieldsToShow } = use(CardsContext);
  const hasFieldToShow = props.fieldNames?.some((name) => fieldsToShow.split(" ").includes(name));
  return <CardBox status={isLoading ? "loading" : undefined} {...props} needOpen={hasFieldToShow || props.needOpen} />;
}

/** Renders its children after the record is loaded, for fields that read initial values from it. */
export const WhenLoaded = ({ children }: { children: ReactNode }) => (use(CardsContext).isLoading ? null : children);

type FormFrameProps<V extends FieldValues> = {
  /** Result of `useRecordForm`. */
  form: RecordForm<V>;
  /** URL of the list. */
  url: string;
  /** Whether the record has its own page, which opens after editing instead of the list. */
  hasPage?: boolean;
  /** Closes the form if it is not a page, but in a dialog, for example. */
  onLeave?: () => void;
  /** Label of the button, if it differs from "Save". */
  saveLabel?: string;
  /** Cards of the form. */
  children: ReactNode;
};

/** Frame of all forms: the note about required fields, the cards, and the bar with the buttons. */
export function FormFrame<V extends FieldValues>({ form, url, hasPage = true, onLeave, saveLabel, children }: FormFrameProps<V>) {
  const { methods, submit, mode, item, isLoading, isSending, draftedFields, saveDraft, guard, conflicts, selectSide } = form;
  const returnUrl = hasPage && mode === "edit" && item ? `${url}/${item.id}` : url;
  const fieldsToShow = [...conflicts.map(({ keyPath }) => keyPath[0]), ...draftedFields].join(" ");
  const cards = useMemo(() => ({ isLoading, fieldsToShow }), [isLoading, fieldsToShow]);
  return (
    <FormWrapper methods={methods} focusOnMount={mode !== "edit"} formProps={{ onSubmit: submit }} className="flex flex-1 flex-col gap-4">
      <CardsContext value={cards}>
        <CardStack>{children}</CardStack>
      </CardsContext>
      <RequiredFieldsInfo />
      <FormStrip
        start={saveDraft && <DraftsSaveButton save={saveDraft} urlNavigate={returnUrl} confirm={guard} onLeave={onLeave} />}
        above={<ConflictFields list={conflicts} onSelect={selectSide} />}
      >
        <CancelButton urlNavigate={returnUrl} onLeave={onLeave} />
        <FormSaveButton mode={mode} status={isSending ? "loading" : "unset"} disabled={isLoading} label={saveLabel} />
      </FormStrip>
    </FormWrapper>
  );
}
