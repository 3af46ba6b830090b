/*
 * Listens to two server events about vacancies and turns their payloads into snackbars. Each
 * handler unwraps the data, then passes tell a function that builds the texts once the
 * translations are loaded.
 */
import { loadNamespaces, translate } from "#core/i18n/translator.ts";
import { useServerEvents } from "#core/live/useSse.ts";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { isPublished, stateOf, updateCareer, type CareerUpdate, type Publication } from "./types.ts";

/**
 * The type is asserted, not checked at run time. A null payload, or one without data, gives
 * undefined, and the handlers then show nothing.
 */
const dataOf = <T>(payload: unknown) => (payload as { data?: T } | null)?.data;

/** Shows at once what the user wants to be told of vacancies. */
export function useVacanciesNews() {
  const { show } = useSnackbarInitiator();
  // Takes a function instead of finished texts, because translate must run after the namespace is
  // loaded.
  const tell = async (say: () => { title: string; message: string }) => {
    await loadNamespaces("vacancies");
    show(say(), "info");
  };
  useServerEvents({
    [isPublished](payload) {
      const data = dataOf<Publication>(payload);
      const texts = "vacancies:module.notification.isPublished";
      if (data)
        void tell(() => ({
          title: translate(`${texts}.title.${stateOf(data)}`),
          message: translate(`${texts}.message.${stateOf(data)}`, { name: data.name }),
        }));
    },
    [updateCareer](payload) {
      const data = dataOf<CareerUpdate>(payload);
      const texts = "vacancies:components.notification";
      if (data)
        void tell(() => ({
          title: translate(`${texts}.title.updateCareer`),
          message: data.settings.map((change) => translate(`${texts}.type.${change}`)).join(", "),
        }));
    },
  });
}
