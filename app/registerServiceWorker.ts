import { registry } from "#core/registry.ts";

type Options = {
  /** Called after an update is installed. */
  onUpdate?: (registration: ServiceWorkerRegistration) => void;
  /** Called after the first installation. */
  onSuccess?: (registration: ServiceWorkerRegistration) => void;
};

const script = "/service-worker.js";
const isLoopback = /^(localhost|.*\.localhost|\[::1\]|127(\.\d{1,3}){3})$/.test(location.hostname);

function notifyWhenInstalled(registration: ServiceWorkerRegistration, { onUpdate, onSuccess }: Options) {
  registration.addEventListener("updatefound", () => {
    const worker = registration.installing;
    worker?.addEventListener("statechange", () => {
      if (worker.state !== "installed") return;
      if (navigator.serviceWorker.controller) onUpdate?.(registration);
      else onSuccess?.(registration);
    });
  });
}

/** Checks whether the server has a service worker. On localhost, the installed one may be left from another project. */
async function isScriptAvailable() {
  const response = await fetch(script, { headers: { "Service-Worker": "script" } });
  const type = response.headers.get("content-type");
  return response.status !== 404 && (!type || type.includes("javascript"));
}

async function removeWorker() {
  const registration = await navigator.serviceWorker.getRegistration();
  if (!registration) return;
  await registration.unregister();
  location.reload();
}

async function handleMessages() {
  const handlers = await Promise.all(registry.sw?.message ?? []);
  navigator.serviceWorker.addEventListener("message", (event) => {
    event.ports[0]?.postMessage(handlers.map((handler) => handler(event)));
  });
}

/** Registers the service worker after the page has loaded. */
export async function registerServiceWorker(options: Options = {}) {
  if (!registry.sw?.register || !("serviceWorker" in navigator) || import.meta.env.DEV) return;
  if (document.readyState !== "complete") await new Promise((resolve) => window.addEventListener("load", resolve, { once: true }));
  try {
    if (isLoopback && !(await isScriptAvailable())) return await removeWorker();
    notifyWhenInstalled(await navigator.serviceWorker.register(script), options);
    await handleMessages();
  } catch (error) {
    // Browsers throw a `TypeError` if they cannot load the script. The next visit tries again.
    const isUnavailable = !navigator.onLine || error instanceof TypeError;
    if (isUnavailable) console.warn("The client's files are not cached for the next visit:", error);
    else console.error("Error during service worker registration:", error);
  }
}
