import Alert from "@mui/material/Alert";
import Button from "@mui/material/Button";
import InputAdornment from "@mui/material/InputAdornment";
import { useEffect, useRef, useState } from "react";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import { isNativeShell } from "#core/device/device.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { useApiConfig } from "#core/state/useApiConfig.ts";
import { useSettings } from "#features/settings/public.ts";
import { SettingsPane, useSettingsForm } from "#features/settings/panes.ts";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { RequiredFieldsInfo } from "#kit/form/RequiredFieldsInfo.tsx";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import { renamedHost } from "./rules.ts";
import { useTenants, useTenantsRequest } from "./store.ts";

const texts = "tenants:components.form";
const [minLength, maxLength] = [3, 15];
const schema = v.object({
  subdomain: v.pipe(
    v.string(),
    v.trim(),
    v.minLength(minLength, `${texts}.informText.subdomainMinLength`),
    v.maxLength(maxLength, `${texts}.informText.subdomainMaxLength`),
    v.regex(/^[a-z0-9-]*$/, `${texts}.informText.subdomainMustBeLatinos`),
  ),
});
const keys = { subdomain: "main.subdomain" };
const empty = { subdomain: "" };

/** Debounce of the availability check, in milliseconds. */
const checkDelay = 400;

/** Checks whether there is a server at a URL. The content of a response from another origin cannot be read. */
const isReachable = (url: string) =>
  fetch(url, { method: "HEAD", mode: "no-cors", signal: AbortSignal.timeout(5000) }).then(
    () => true,
    () => false,
  );

/** Returns a function that opens the sign-in page under the new subdomain, since renaming ends all sessions. */
function useSubdomainRedirect() {
  const { logout } = useAuth();
  const { client: selectedCompany, setClient: selectCompany } = useApiConfig();
  return async (oldName: string, newName: string) => {
    logout();
    if (selectedCompany || isNativeShell()) {
      // the company is selected by name, not by the page's host
      selectCompany(newName);
      location.reload();
      return;
    }
    const newOrigin = `${location.protocol}//${renamedHost(location.host, oldName, newName)}`;
    // without a server for the new subdomain, the page stays on the current host
    location.assign((await isReachable(newOrigin)) ? `${newOrigin}/auth` : "/auth");
  };
}

/** Checks whether the typed subdomain is free. For the saved one, the last result stays. */
function useAvailability(value: string, saved: string) {
  const { checkDomain } = useTenants();
  const { result: lastResult = false } = useTenantsRequest("checkDomain");
  const [isValid, setValid] = useState(lastResult);
  useEffect(() => {
    if (value === saved) return;
    // false after the next change of the value, so that this response is ignored
    let isCurrent = true;
    const timer = setTimeout(async () => {
      const hasValidLength = value.length >= minLength && value.length <= maxLength;
      const isAvailable = hasValidLength ? await checkDomain(value) : undefined;
      if (isCurrent) setValid(!!isAvailable);
    }, checkDelay);
    return () => {
      isCurrent = false;
      clearTimeout(timer);
    };
  }, [value, saved, checkDomain]);
  return isValid;
}

/** Edits the subdomain of the company. */
export function TenantsSubdomainForm() {
  const { t } = useTranslation("tenants");
  const { isOwner } = useAuth();
  const { data = {}, load, update } = useSettings();
  const { status } = useTenantsRequest("checkDomain");
  const [isEditing, setEditing] = useState(false);
  const input = useRef<HTMLInputElement>(null);
  const openSubdomain = useSubdomainRedirect();
  const saved = String(data["main.subdomain"] ?? "");

  const form = useSettingsForm({
    keys,
    empty,
    schema,
    async save({ subdomain }) {
      const response = await update({ [keys.subdomain]: subdomain });
      if (response && subdomain !== saved) await openSubdomain(saved, subdomain);
      else if (response) await load();
      return response;
    },
  });
  const isValid = useAvailability(useWatch({ control: form.methods.control, name: "subdomain" }), saved);
  useEffect(() => void (isEditing && input.current?.focus()), [isEditing]);

  return (
    // after "Cancel", the typed subdomain stays in the field, but must not be saved by accident
    <SettingsPane form={{ ...form, canSave: form.canSave && isEditing }} canWrite={isOwner}>
      <div className="flex items-start gap-2">
        <InputTextField
          name="subdomain"
          label={t(`${texts}.fieldLabel.subdomain`)}
          required
          markDirty
          className="flex-1"
          disabled={!isOwner}
          inputRef={input}
          slotProps={{
            htmlInput: { maxLength, autoCapitalize: "none" },
            input: {
              readOnly: !isEditing,
              ...(status === "loading" && {
                endAdornment: (
                  <InputAdornment position="end">
                    <Spinner size={16} />
                  </InputAdornment>
                ),
              }),
            },
          }}
        />
        {isOwner && (
          <Button variant="outlined" className="mt-5" onClick={() => setEditing(!isEditing)}>
            {t(`${texts}.buttonLabel.${isEditing ? "cancel" : "change"}`)}
          </Button>
        )}
      </div>
      {isEditing && (
        <Alert severity={isValid ? "success" : "error"}>
          {t(`${texts}.informText.${isValid ? "subdomainIsValid" : "subdomainIsNotValid"}`)}
        </Alert>
      )}
      <Alert severity="info">
        <MarkdownViewer text={t(`${texts}.informText.subdomainWarningMsg`)} />
      </Alert>
      <RequiredFieldsInfo />
    </SettingsPane>
  );
}
