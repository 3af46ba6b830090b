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

/** What the cards of a form know of it: whether its record is still to come, and which members are to be seen. */
const CardsContext = createContext({ isAwaited: false, seen: "" });

/**
 * A card of a form. It shows that the record is being waited for, and opens where something in it has to be decided or came
 * from a draft.
 */
export function FormCard(props: ComponentProps<typeof CardBox>) {
  const { isAwaited, seen } = use(CardsContext);
  const isSeen = props.holds?.some((name) => seen.split(" ").includes(name));
  return <CardBox status={isAwaited ? "loading" : undefined} {...props} needOpen={isSeen || props.needOpen} />;
}

/** Draws its content only once the record has come, for what takes its first values from there. */
export const WhenLoaded = ({ children }: { children: ReactNode }) => (use(CardsContext).isAwaited ? null : children);

type FormFrameProps<V extends FieldValues> = {
  /** What `useRecordForm` gives. */
  form: RecordForm<V>;
  /** Where the form leads when it is left: to the list, or from a known record to its page. */
  address: string;
  hasPage?: boolean;
  /** Leaves a form that has no page of its own. */
  onLeave?: () => void;
  /** What its button says, if not that something is saved. */
  saveLabel?: string;
  /** Its cards. */
  children: ReactNode;
};

/** What all forms have around their cards: the note about required fields, and the strip with the ways out. */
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
