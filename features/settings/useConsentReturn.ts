import { useRef } from "react";
import { useSearchParams } from "react-router";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { remove } from "#core/requests/requests.ts";
import { noop } from "#core/requests/errors.ts";

type ConsentResult = { consent: string; email: string };

/**
 * Finishes connecting an account when the user returns from the provider's page, if the service could not do it, for example because the
 * consent was requested in the desktop application. Each consent can be used only once.
 */
export function useConsentReturn(finish: (result: ConsentResult) => unknown) {
  const [search, setSearch] = useSearchParams();
  const isHandled = useRef(false);
  useMountEffect(() => {
    const [consent, email] = [search.get("consent"), search.get("email")];
    if (!consent || isHandled.current) return;
    isHandled.current = true;
    setSearch({}, { replace: true });
    if (email) void finish({ consent, email });
    // deletes a consent without an email address; if the request fails, the consent expires within an hour
    else remove(["accounts", "consents", consent]).catch(noop);
  });
}
