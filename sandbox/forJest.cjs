/** Jest runs modules in the old form, which doesn't know its own address and can't load others later: this helps out. */
module.exports = ({ template }) => ({
  pre(file) {
    // Tells the plugin that translates modules to take on late imports as well.
    file.set('@babel/plugin-proposal-dynamic-import', true);
  },
  visitor: {
    MetaProperty(path) {
      path.replaceWith(template.expression.ast`({ url: require('node:url').pathToFileURL(__filename).href })`);
    },
  },
});
