import createCache, { type StylisElement } from "@emotion/cache";
import { StyleSheet } from "@emotion/sheet";

type Options = ConstructorParameters<typeof StyleSheet>[0];

/**
 * Keeps the controls' styles in one block of the layer "mui". For a new layer, and for a new media query right
 * inside a layer, the browser styles the whole page anew; for a rule in a layer that stands, only what it is for.
 */
class LayerSheet extends StyleSheet {
  private layer?: CSSLayerBlockRule;
  private readonly motion: StyleSheet;

  constructor(options: Options) {
    super({ ...options, speedy: true });
    this.motion = new StyleSheet({ ...options, speedy: true });
  }

  override insert(rule: string) {
    if (rule.startsWith("@keyframes")) return this.motion.insert(rule);
    if (!this.layer) {
      super.insert("@layer mui {}");
      this.layer = this.tags[0]?.sheet?.cssRules[0] as CSSLayerBlockRule;
    }
    // ":where" weighs nothing, so that the order of rules decides as before
    const isOfElement = rule.startsWith("@") && !this.key.endsWith("global");
    try {
      this.layer.insertRule(isOfElement ? `:where(html) {${rule}}` : rule, this.layer.cssRules.length);
    } catch {
      // a selector of another browser
    }
  }

  override flush() {
    super.flush();
    this.motion.flush();
    this.layer = undefined;
  }
}

/**
 * The one prefix that a browser of today asks for. Those of former ones would be written for each control, as rules of
 * which the browser refuses most.
 */
function prefixForSafari(element: StylisElement) {
  if (element.type === "decl" && element.props === "user-select") element.return = `-webkit-${element.value}${element.value}`;
}

export const controlStyles = createCache({ key: "mui", stylisPlugins: [prefixForSafari] });
controlStyles.sheet = new LayerSheet({ key: "mui", container: controlStyles.sheet.container });
