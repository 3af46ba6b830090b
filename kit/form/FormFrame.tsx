import { createContext, use, useMemo, type ComponentProps, type ReactNode } from "react";
import type { FieldValues } from "react-hook-form";
import { CardBox } from "../card/CardBox.tsx";
import { CardStack } from "../card/CardStack.tsx";
import { DraftsSaveButton } from "../drafts/DraftsSaveButton.tsx";
import { CancelButton } from "../page/CancelButton.tsx";
import { FormStrip } from "../page/FormStrip.tsx";
import { ContestedFields } from "./ContestedFields.tsx";
import { FormSaveButton } from "./FormSaveButton.tsx";
import { FormWrapper } from "./FormWrapper.tsx";
import { RequiredFieldsInfo } from "./RequiredFieldsInfo.tsx";
import type { RecordForm } from "./useRecordForm.ts";

/** Form state for its cards: whether the record is loading, and which fields have to be visible. */
const CardsContext = createContext({ isAwaited: false, seen: "" });

/** Card in a form. Shows the loading state, and opens if it contains a conflict or a restored draft. */
export function FormCard(props: ComponentProps<typeof CardBox>) {
  const { isAwaited, seen } = use(CardsContext);
  const isSeen = props.holds?.some((name) => seen.split(" ").includes(name));
  return <CardBox status={isAwaited ? "loading" : undefined} {...props} needOpen={isSeen || props.needOpen} />;
}

/** Renders its children after the record is loaded, for fields that read initial values from it. */
export const WhenLoaded = ({ children }: { children: ReactNode }) => (use(CardsContext).isAwaited ? null : children);

type FormFrameProps<V extends FieldValues> = {
  /** Result of `useRecordForm`. */
  form: RecordForm<V>;
  /** URL to open after leaving: the list, or the record's page. */
  address: string;
  hasPage?: boolean;
  /** Closes a form without a page of its own. */
  onLeave?: () => void;
  /** Label of the button, if it differs from "Save". */
  saveLabel?: string;
  /** Cards of the form. */
  children: ReactNode;
};

/** Frame of all forms: the note about required fields, the cards, and the bar with the buttons. */
export function FormFrame<V extends FieldValues>({ form, address, hasPage = true, onLeave, saveLabel, children }: FormFrameProps<V>) {
  const { methods, submit, mode, item, isAwaited, isSending, drafted, saveDraft, guard, contested, choose } = form;
  const wayOut = hasPage && mode === "edit" && item ? `${address}/${item.id}` : address;
  const seen = [...contested.map(({ at }) => at[0]), ...drafted].join(" ");
  const cards = useMemo(() => ({ isAwaited, seen }), [isAwaited, seen]);
  return (
    <FormWrapper methods={methods} startsWriting={mode !== "edit"} formProps={{ onSubmit: submit }} className="flex flex-1 flex-col gap-4">
      <CardsContext value={cards}>
        <CardStack>{children}</CardStack>
      </CardsContext>
      <RequiredFieldsInfo />
      <FormStrip
        start={saveDraft && <DraftsSaveButton save={saveDraft} urlNavigate={wayOut} confirm={guard} onLeave={onLeave} />}
        above={<ContestedFields list={contested} choose={choose} />}
      >
        <CancelButton urlNavigate={wayOut} onLeave={onLeave} />
        <FormSaveButton mode={mode} status={isSending ? "loading" : "unset"} disabled={isAwaited} label={saveLabel} />
      </FormStrip>
    </FormWrapper>
  );
}
