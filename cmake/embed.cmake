# Writes a source file that carries every file of data/ inside the program.
function(embed_data target folder)
  file(GLOB_RECURSE files CONFIGURE_DEPENDS ${folder}/*.tsv ${folder}/*.txt)
  set(code "#include \"tables/data.h\"\n\n#include <string>\n\n")
  set(rows "")
  set(index 0)
  foreach(path ${files})
    file(RELATIVE_PATH name ${folder} ${path})
    string(APPEND code "asm(\".section .rodata\\n.global data_${index}\\n.global data_${index}_end\\ndata_${index}:\\n"
      ".incbin \\\"${path}\\\"\\ndata_${index}_end:\\n.byte 0\\n.previous\\n\");\n"
      "extern \"C\" const char data_${index}[], data_${index}_end[];\n")
    string(APPEND rows "    {\"${name}\", {data_${index}, std::size_t(data_${index}_end - data_${index})}},\n")
    math(EXPR index "${index} + 1")
  endforeach()
  string(APPEND code "\nstd::map<std::string_view, std::string_view>& dataFiles() {\n"
    "  static std::map<std::string_view, std::string_view> all = {\n${rows}  };\n  return all;\n}\n")
  set(out ${CMAKE_BINARY_DIR}/embedded-data.cpp)
  file(CONFIGURE OUTPUT ${out} CONTENT "${code}" @ONLY)
  set_source_files_properties(${out} PROPERTIES OBJECT_DEPENDS "${files}")
  target_sources(${target} PRIVATE ${out})
endfunction()
