/**
 * Types imported style sheets and SVG drawings as plain strings.
 */
declare module '*.css' {
  const text: string;
  export default text;
}

declare module '*.svg' {
  const text: string;
  export default text;
}
