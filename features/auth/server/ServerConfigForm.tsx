/*
 * Lets the user name a company on the default server, while a custom server saved earlier stays
 * selected until it is replaced. `type`, `url` and `client` all live in the form state, but only
 * `client` has an input; the other two are set from the saved configuration and by the handlers.
 * Typing a company or clicking the heading changes `type`, which decides what is validated. The
 * caller receives all three values and uses the one that `type` points to.
 */
import { ChevronDownRegular } from "@fluentui/react-icons";
import { formResolver } from "#kit/form/formResolver.ts";
import InputAdornment from "@mui/material/InputAdornment";
import { useState, type ComponentProps } from "react";
import { useForm } from "react-hook-form";
import { Trans, useTranslation } from "react-i18next";
import * as v from "valibot";
import { companyNamePattern } from "#common/companyName.ts";
import { getApiUrl } from "#core/requests/apiUrl.ts";
import { buildSettings } from "#core/settings.ts";
import { useApiConfig } from "#core/state/useApiConfig.ts";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { AuthForm, type AuthFormProps } from "../forms/AuthForm.tsx";

const texts = "auth:components.form.configForm";
/** `client` is the name of a company on the default server, `url` a custom server. `type` selects one of them. */
export type ServerSelection = { type: "url" | "client"; url: string; client: string };

/** Validates only the selected option. */
const checkSelected = (field: ServerSelection["type"], isValid: (value: string) => boolean, message: string) =>
  v.forward(
    v.check((values: ServerSelection) => values.type !== field || isValid(values[field]), `${texts}.validation.${field}.${message}`),
    [field],
  );
/**
 * Values are trimmed before the checks see them. With type "client" an empty `url` passes, since
 * its check applies only to type "url", and the reverse. The checks run in this order, so an empty
 * company gets the `required` error before the pattern is tested.
 */
const schema = v.pipe(
  v.object({ type: v.picklist(["url", "client"]), url: v.pipe(v.string(), v.trim()), client: v.pipe(v.string(), v.trim()) }),
  checkSelected("url", Boolean, "required"),
  checkSelected("client", Boolean, "required"),
  checkSelected("client", (name) => companyNamePattern.test(name), "valid"),
);

/**
 * `className` is appended to the common classes and not spread with the other props, so callers
 * can add to the style without replacing it.
 */
const WebLink = ({ className = "", children, ...props }: ComponentProps<"a">) => (
  <a {...props} className={`font-semibold text-accent-ink hover:underline ${className}`}>
    {children}
  </a>
);

/** Returns an empty string if the app was built without a server. */
function defaultServerUrl() {
  // An exception from `getApiUrl` would otherwise break the rendering of the form that selects the
  // server.
  try {
    return getApiUrl();
  } catch {
    return "";
  }
}

/** Selects a company. A custom server that was saved earlier is kept until the user enters a company or clicks on the heading. */
export function ServerConfigForm(props: AuthFormProps<ServerSelection>) {
  const { t } = useTranslation("auth");
  // The saved configuration, not the form values: `url` here stays the same while the user types.
  const { url, client } = useApiConfig();
  const [isUnfolded, setUnfolded] = useState(true);
  const methods = useForm<ServerSelection, unknown, ServerSelection>({
    mode: "all",
    resolver: formResolver(schema),
    defaultValues: {
      type: url ? "url" : "client",
      // without "https://" or "//"
      url: (url ?? defaultServerUrl()).replace(/(https?:)?\/\//, ""),
      client: client ?? "",
    },
  });
  // Folding and unfolding both switch to the company, giving up a saved custom server. Submitting
  // then requires a company name, unless the user edits the field and clears it, which selects the
  // saved server again.
  const toggle = () => {
    setUnfolded(!isUnfolded);
    methods.setValue("type", "client");
  };
  return (
    <>
      <AuthForm {...props} methods={methods} submitLabel={t(`${texts}.buttons.submit`)}>
        <section className="rounded-lg border border-line">
          <button
            type="button"
            aria-expanded={isUnfolded}
            onClick={toggle}
            className="flex h-11 w-full items-center justify-between rounded-lg px-4 text-base font-semibold text-ink hover:bg-hover"
          >
            {t(`${texts}.inputLabel.client`)}
            <ChevronDownRegular fontSize={16} className={`text-muted ${isUnfolded ? "rotate-180" : ""}`} />
          </button>
          {isUnfolded && (
            <div className="flex flex-col gap-3 px-4 pt-1 pb-4">
              <p className="text-xs text-muted">{t(`${texts}.inputHelpText.client`)}</p>
              <InputTextField
                name="client"
                placeholder={t(`${texts}.placeholder.client`)}
                onChange={(name, commit) => {
                  // With a saved server, "acme" selects the company and an empty field returns to
                  // the server. Without one the type stays "client", so an empty field is an
                  // error. `name` is not trimmed yet: a single space counts as a company here and
                  // then fails the `required` check.
                  methods.setValue("type", url && !name ? "url" : "client");
                  // Comes after the type is set, so that validation caused by the change already
                  // applies to the right option.
                  commit();
                }}
                slotProps={{
                  htmlInput: { "aria-label": t(`${texts}.inputLabel.client`), autoCapitalize: "none" },
                  input: { endAdornment: <InputAdornment position="end">{buildSettings.domainSuffix}</InputAdornment> },
                }}
              />
              <WebLink href={buildSettings.signUpPage} className="self-start">
                {t(`${texts}.buttons.registration`)}
              </WebLink>
            </div>
          )}
        </section>
      </AuthForm>
      <p className="mt-6 text-center text-muted sm:hidden">
        <Trans
          t={t}
          i18nKey={`${texts}.footer.registration`}
          components={{ 0: <WebLink href={buildSettings.website} target="_blank" rel="noreferrer" /> }}
        />
      </p>
    </>
  );
}
