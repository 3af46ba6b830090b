import { startTransition } from "react";
import * as scheduler from "scheduler";
import { createRoot } from "react-dom/client";
import { Provider } from "react-redux";
import { features } from "#features/index.ts";
import { isNativeShell, isPhoneApp } from "#core/device/device.ts";
import type { TextsLoader } from "#core/feature.ts";
import { startTranslator } from "#core/i18n/translator.ts";
import { defaultLanguage, effectiveLanguage } from "#core/i18n/languages.ts";
import { waitForIdle, waitForFirstScreen } from "#core/lazy.ts";
import { loadPage, pageNamespaces } from "#core/navigation/prefetchPage.ts";
import { RouterRoot } from "#core/navigation/RouterRoot.tsx";
import { fillRegistry } from "#core/registry.ts";
import { baseDescriptor } from "./baseDescriptor.ts";
import { registerServiceWorker } from "./registerServiceWorker.ts";
import { createAppRouter } from "./routes.tsx";
import { appStore } from "./store.ts";
import { preloadWorkers } from "./workers/WorkersHost.tsx";

const coreTexts: Record<string, TextsLoader> = {
  core: (language) => import(`../core/texts/${language}/index.ts`),
  layouts: (language) => import(`./layout/texts/${language}.ts`),
  menu: (language) => import(`./menuTexts/${language}.ts`),
};

async function start() {
  fillRegistry([baseDescriptor, ...features]);
  const { current, list } = appStore.getState().core.language;
  const language = effectiveLanguage(current, list).option?.iso ?? defaultLanguage;
  const texts = Object.fromEntries(features.flatMap((feature) => (feature.texts ? [[feature.key, feature.texts]] : [])));

  const router = createAppRouter();
  const { matches, location } = router.state;
  const routes = matches.map(({ params, route }) => ({ params, handle: route.handle }));
  // With a session, the layout renders first, which needs only the texts of the menu. The page loads in parallel.
  const hasSession = !!appStore.getState().auth.token;
  if (hasSession) void loadPage(routes, location.pathname);
  const pageTexts = hasSession ? [] : pageNamespaces(routes, location.pathname);
  await Promise.all([startTranslator({ ...coreTexts, ...texts }, language, ["core", "menu", ...pageTexts]), preloadWorkers()]);

  // Before the first screen there is no input to respond to, so React may render for 40 ms before it yields to the browser, instead of 5.
  // Should a later version lack the unstable function, only the first screen takes longer.
  scheduler.unstable_forceFrameRate?.(1000 / 40);
  void waitForFirstScreen().then(() => scheduler.unstable_forceFrameRate?.(0));
  const root = createRoot(document.getElementById("root")!);
  startTransition(() =>
    root.render(
      <Provider store={appStore}>
        <RouterRoot router={router} />
      </Provider>,
    ),
  );
  // Visitors of public pages need no service worker. For them, `waitForIdle` resolves only after they sign in.
  if (!isNativeShell()) void waitForIdle().then(() => registerServiceWorker());
}

if (isPhoneApp()) document.addEventListener("deviceready", () => void start(), { once: true });
else void start();
