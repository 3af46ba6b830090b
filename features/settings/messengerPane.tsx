import { useTranslation } from "react-i18next";
import * as v from "valibot";
import { textFormats } from "#common/formats.ts";
import { matchesSearch } from "#core/lib/search.ts";
import { useCan } from "#core/session/useAuth.ts";
import { HighlightFrame } from "#kit/feedback/HighlightFrame.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { SettingsPane } from "./SettingsPane.tsx";
import { useSettingsForm } from "./useSettingsForm.ts";

type MessengerPaneOptions = {
  /** Setting keys: `address` is the webhook URL of the messenger, `isEnabled` says whether notifications are sent to it. */
  keys: { address: string; isEnabled: string };
  texts: { address: string; isEnabled: string; invalid: string };
  /** Translation keys of the texts by which the settings search finds the tab. */
  keywords?: string[];
};

const empty = { address: "", isEnabled: false };

/** Creates a settings tab for notifications in the company's messenger. */
export function messengerPane({ keys, texts, keywords = [texts.isEnabled] }: MessengerPaneOptions) {
  const schema = v.object({
    address: v.pipe(
      v.string(),
      v.trim(),
      v.check((address) => !address || textFormats.url.test(address), texts.invalid),
    ),
    isEnabled: v.boolean(),
  });
  return function MessengerPane({ search = "" }: { search?: string }) {
    const { t } = useTranslation(texts.isEnabled.split(":")[0]);
    const canWrite = useCan()("settings.notifications.write");
    const form = useSettingsForm({ keys, empty, schema });
    const isFound = matchesSearch(search, keywords, t);
    const field = (name: keyof typeof keys) => ({ name, label: t(texts[name]), disabled: !canWrite, markDirty: true });
    return (
      <SettingsPane form={form} canWrite={canWrite}>
        <HighlightFrame show={isFound}>
          <InputTextField {...field("address")} />
        </HighlightFrame>
        <HighlightFrame show={isFound}>
          <SwitchField {...field("isEnabled")} />
        </HighlightFrame>
      </SettingsPane>
    );
  };
}
