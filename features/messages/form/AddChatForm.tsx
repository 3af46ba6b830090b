/*
 * Collects a subject, an account and one correspondent, and creates a chat from them. The
 * candidate and the user exclude each other: selecting one disables the other field, clears its
 * error and lifts its requirement, because the schema is built from the values being validated.
 * After a successful request the new chat's URL goes to `onCreated`, and the boolean returned to
 * `useDialogForm` reports the outcome.
 */
import { WarningRegular } from "@fluentui/react-icons";
import { formResolver } from "#kit/form/formResolver.ts";
import { useEffect } from "react";
import { useForm, useWatch, type Resolver } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import type { Id } from "#common/api.ts";
import { messageChat } from "#common/records/message.ts";
import { translate } from "#core/i18n/translator.ts";
import { useCan } from "#core/session/useAuth.ts";
import { CandidatesSingleSelectField } from "#features/candidates/public.ts";
import { UsersSingleSelectField } from "#features/users/public.ts";
import { TooltipIcon } from "#kit/feedback/TooltipIcon.tsx";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { useDialogForm } from "#kit/modal/useDialogForm.ts";
import type { SelectModalItem } from "#kit/select/dialog/selection.ts";
import { MessagesAccountSelectField } from "../pickers.tsx";
import { permissionTo } from "../permissions.ts";
import { useMessageRequests } from "../store.ts";

const texts = "messages:modals.addChat";
/**
 * Trimming comes before the check, so a text of only spaces counts as missing. The error is a
 * translation key: `subject` gives `messages:modals.addChat.validation.subject.required`.
 */
const requiredText = (name: string) => v.pipe(v.string(), v.trim(), v.nonEmpty(`${texts}.validation.${name}.required`));

type Values = { name: string; account_id: string; candidate: string; user: string };

/** Either a candidate or an employee is required. */
const schemaFor = ({ candidate, user }: Values) =>
  v.object({
    name: v.pipe(requiredText("subject"), v.maxLength(messageChat.fields.name.max, `${texts}.validation.subject.max`)),
    account_id: requiredText("account"),
    candidate: user ? v.string() : requiredText("candidate"),
    user: candidate ? v.string() : requiredText("user"),
  });
/**
 * A fixed schema could not express that either person is enough, so one is built for each
 * validation. With a user and no candidate, `candidate` accepts any string and `user` passes as
 * filled in. With neither, both fields report an error.
 */
const resolver: Resolver<Values> = (values, ...rest) => formResolver(schemaFor(values))(values, ...rest);

/**
 * Null, undefined and empty addresses all count as lacking. The same check disables an item and
 * decides on its warning icon, so the two agree.
 */
const lacksEmail = (candidate: SelectModalItem) => !(candidate as { email?: string | null }).email;

/** Explains why a person without an e-mail address cannot be selected. */
function renderMissingEmail(candidate: SelectModalItem) {
  if (!lacksEmail(candidate)) return null;
  // This function is passed as a callback and is not a component, so it calls `translate` instead
  // of the `useTranslation` hook.
  const reason = translate("messages:components.singleSelectField.noEmail");
  return <TooltipIcon isTabbable={false} icon={WarningRegular} title={reason} className="text-error" />;
}

export type AddChatOptions = {
  /** The correspondent; if omitted, the user selects one. */
  entityId?: Id;
  /**
   * Decides which of the two fields starts with `entityId`.
   */
  entityType?: "candidate" | "user";
  /** Limits the selection to candidates or employees. */
  tab?: "candidates" | "users";
};

export function AddChatForm({ entityId = "", entityType, tab, onCreated }: AddChatOptions & { onCreated: (url: string) => void }) {
  const { t } = useTranslation("messages");
  const can = useCan();
  const { createChat } = useMessageRequests();
  const methods = useForm<Values>({
    mode: "onTouched",
    defaultValues: {
      name: "",
      account_id: "",
      candidate: entityType === "candidate" ? entityId : "",
      user: entityType === "user" ? entityId : "",
    },
    resolver,
  });
  // Watching the two fields renders the form again after a selection, which the `disabled` props
  // and the effect below depend on.
  const [candidate, user] = useWatch({ control: methods.control, name: ["candidate", "user"] });
  useEffect(() => {
    // only one of the two is required, so selecting it removes the error of the other
    if (candidate) methods.clearErrors("user");
    if (user) methods.clearErrors("candidate");
  }, [candidate, user, methods]);

  useDialogForm(methods, async (values) => {
    const { name, account_id } = values;
    // Validation has ensured that at least one person is set, so without a user there is a
    // candidate. `to` is sent with the request and also forms the URL: `users` and the result `5`
    // lead to `/messages/users/5`.
    const recipients = values.user
      ? { users: [values.user], to: "users" as const }
      : { candidates: [values.candidate], to: "candidates" as const };
    const response = await createChat({ name, account_id, ...recipients });
    if (response) onCreated(`/messages/${recipients.to}/${response.result}`);
    // Without a response, `onCreated` is not called and the result is false.
    return !!response;
  });

  // A preset correspondent hides both selection fields, and the id from the default values is
  // submitted. Otherwise each field needs two permissions, one to read the people it lists and one
  // to write messages to them. `tab` hides the field of the other kind: with `users`, candidates
  // cannot be selected.
  const canSelectCandidate =
    !entityId && tab !== "users" && can("candidates.information.main.read") && can(permissionTo("candidates", "write"));
  const canSelectUser =
    !entityId && tab !== "candidates" && can("users.information.general.other.read") && can(permissionTo("users", "write"));
  return (
    <FormWrapper methods={methods} className="flex flex-col gap-5 px-5 pt-1 pb-5">
      <InputTextField name="name" required label={t(`${texts}.inputTextField.subject.label`)} />
      {canSelectCandidate && (
        <CandidatesSingleSelectField
          name="candidate"
          required
          disabled={!!user}
          itemDisabled={lacksEmail}
          itemsSecondaryAction={renderMissingEmail}
        />
      )}
      {canSelectUser && <UsersSingleSelectField name="user" required disabled={!!candidate} />}
      <MessagesAccountSelectField name="account_id" required />
    </FormWrapper>
  );
}
