declare module '*Tmpl.html' {
  // biome-ignore lint/suspicious/noExplicitAny: each screen decides what its template is given
  const template: (it?: any) => string;
  export default template;
}
