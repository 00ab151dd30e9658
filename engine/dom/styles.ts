/**
 * Style of everything that the interface draws. Elements are placed by the tree and take no pointer of their own. What
 * changes within one moves nothing around it: told so, the browser lays out that one anew and not the whole page.
 */
export const styles = `
#game { position: fixed; left: 0; top: 0; overflow: hidden; transform-origin: 0 0; touch-action: none; user-select: none; -webkit-user-select: none; -webkit-touch-callout: none; -webkit-tap-highlight-color: transparent; }
#game .world { position: absolute; left: 0; top: 0; width: 100%; height: 100%; display: block; }
#ui { position: absolute; left: 0; top: 0; width: 0; height: 0; transform-origin: 0 0; white-space: pre; text-rendering: geometricPrecision; font-family: "Be Vietnam Pro", "Noto Sans", "Segoe UI", "Microsoft YaHei", sans-serif; font-variant-ligatures: none; font-synthesis-weight: none; text-shadow: 0 1px 1px #000a; -webkit-text-size-adjust: none; }
:where(#ui) div { width: 0; height: 0; contain: size layout; }
#ui div, #ui canvas { position: absolute; left: 0; top: 0; transform-origin: 0 0; pointer-events: none; }
#ui input, #ui textarea { position: absolute; box-sizing: border-box; margin: 0; padding: 0; border: 0; outline: 0; background: none; resize: none; font: inherit; text-shadow: inherit; user-select: text; -webkit-user-select: text; touch-action: auto; }
#ui ::placeholder { color: #9a917e; opacity: 1; }
`;
