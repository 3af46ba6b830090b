type InstallOffer = Event & { prompt: () => Promise<unknown> };

let offer: InstallOffer | undefined;

// The browser offers the installation once, often before the user has signed in. Saving the event suppresses the browser's own banner.
addEventListener("beforeinstallprompt", (event) => {
  event.preventDefault();
  offer = event as InstallOffer;
});

/** Shows the browser's installation dialog, if available. Each offer can be used once. */
export function promptInstall() {
  const currentOffer = offer;
  offer = undefined;
  return currentOffer?.prompt();
}
